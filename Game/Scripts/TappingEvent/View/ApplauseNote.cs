namespace NSTappingEvent.View;

using System.Globalization;
using System.Numerics;
using NSCopperKettle.Base;

/// <summary>"+12" that rises from a clap.</summary>
public sealed class ApplauseNote : UIView
{
    const float Rise = 120, Seconds = 0.8f, Aside = 56;

    [Authored] Label amountText;

    public void Show(long applause, Vector2 place)
    {
        Show();
        amountText.Text = string.Create(CultureInfo.InvariantCulture, $"+{applause}");
        var dice = Random.Shared;
        Rect.AnchoredPosition = place + new Vector2((dice.NextSingle() * 2 - 1) * Aside, dice.NextSingle() * Aside);
        Rect.LocalScale = new Vector3(0.72f + dice.NextSingle() * 0.36f);
        var group = Require<OpacityGroup>();
        group.Alpha = 1;
        Rect.TweenAnchoredY(Rect.AnchoredPosition.Y + Rise, Seconds);
        group.TweenAlpha(0, Seconds).Ease(Ease.InQuad).OnComplete(Hide);
    }
}
