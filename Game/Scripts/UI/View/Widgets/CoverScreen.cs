namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Keeps a scene drawn for 1920x1080 just large enough to fill a screen of any shape.</summary>
public sealed class CoverScreen : View
{
    [Authored] RectTransform scene;

    protected override void WhenCreated() => Fit();
    protected override void WhenResized() => Fit();

    void Fit() => scene.LocalScale = new Vector3(Math.Max(Rect.Size.X / scene.Size.X, Rect.Size.Y / scene.Size.Y));
}
