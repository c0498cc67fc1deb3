namespace NSExpansion.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Stands on the building site and says how long it takes.</summary>
public sealed class ExpansionSign : UIView
{
    /// <summary>So large that its words can be read at normal zoom.</summary>
    const float Size = 1.45f;

    /// <summary>From the plot's first tile, clear of the wall.</summary>
    static readonly Vector3 place = new(2, 2, 0);

    [Authored] Image fill;
    [Authored] Label timerText;
    [Authored] Animator badge, work;
    bool isReady;
    Action? tapLevelUp;

    /// <param name="map">Lies tilted; the sign stands upright on it.</param>
    public static ExpansionSign Create(SceneObject map)
    {
        var sign = Templates.Create("ExpansionSign", null).Require<ExpansionSign>();
        sign.Require<DrawGroup>().Layer = MapLayers.Signs;
        sign.Transform.LocalScale = new Vector3(Size * MapPlane.DrawingScale);
        sign.Object.SetParent(map);
        return sign;
    }

    public void Show(Vector3 plot, Action tap)
    {
        Transform.LocalPosition = plot + place;
        tapLevelUp = tap;
        Show();
    }

    public void ShowProgress(float part, TimeSpan left)
    {
        isReady = false;
        fill.Color = Theme.Current.Colour("gold");
        fill.FillAmount = part;
        timerText.SetLocalize(left);
    }

    public void ShowReady()
    {
        fill.Color = Theme.Current.Colour("leaf");
        fill.FillAmount = 1;
        timerText.SetLocalize("COMPLETE");
        if (isReady) return;
        isReady = true;
        badge.SetTrigger("Done");
        work.SetTrigger("Done");
    }

    void OnTapNextExpansion() => tapLevelUp?.Invoke();
}
