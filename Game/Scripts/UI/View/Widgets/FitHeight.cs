namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>On a flat screen draws all of it smaller, and wider apart, so that what needs the whole height has it.</summary>
public sealed class FitHeight : View
{
    [Authored] RectTransform fitted;
    [Authored] float least = 1080;

    protected override void WhenCreated() => Fit();
    protected override void WhenResized() => Fit();

    void Fit()
    {
        var scale = Math.Min(1, Rect.Size.Y / least);
        fitted.LocalScale = new Vector3(scale);
        fitted.SizeDelta = Rect.Size / scale;
    }
}
