namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>
/// Buttons beside the shop, each shown by its own feature. The column closes up around them, and goes while the shop is arranged.
/// </summary>
public sealed class SideColumn : UIView
{
    /// <summary>The menu below, and a little air.</summary>
    const float Below = 160;

    [Authored] SceneObject ground;
    /// <summary>Only between buttons.</summary>
    [Authored, Optional] SceneObject? line;

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    protected override void AfterFrame()
    {
        ground.SetActive(HasButton(0, Object.Children.Count));
        line?.SetActive(HasButton(0, line.SiblingIndex) && HasButton(line.SiblingIndex, Object.Children.Count));
        var room = Object.Parent!.Rect.Size.Y + Rect.AnchoredPosition.Y - Below;
        Rect.LocalScale = new Vector3(Math.Min(1, room / Rect.Size.Y));
    }

    bool HasButton(int from, int to)
    {
        for (var i = from; i < to; i++)
            if (Object.Children[i] is { ActiveSelf: true } child && child.Get<Button>() != null) return true;
        return false;
    }

    [ObserverMethod] void OnShowMainScreen() => Show();
    [ObserverMethod] void OnHideBottomMenu() => Hide();
}
