namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Keeps a scene drawn for 1920x1080 just large enough to fill a screen of any shape, or as large as all of it can be seen.</summary>
public sealed class CoverScreen : View
{
    [Authored] RectTransform scene;
    [Authored] bool isSeenWhole;
    /// <summary>What may be cut off all the same: the title bar of a window would leave a strip beside the scene.</summary>
    [Authored] float spare;

    protected override void WhenCreated() => Fit();
    protected override void WhenResized() => Fit();

    void Fit()
    {
        var (across, along) = (Rect.Size.X / scene.Size.X, Rect.Size.Y / scene.Size.Y);
        var (least, most) = (Math.Min(across, along), Math.Max(across, along));
        scene.LocalScale = new Vector3(isSeenWhole && most > least * (1 + spare) ? least : most);
    }
}
