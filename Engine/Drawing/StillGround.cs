namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Floors and walls fill most of the screen and hardly ever change. Without a graphics card they are kept as one picture while
/// the camera rests, so that people who walk about cost little more than themselves.
/// </summary>
static class StillGround
{
    static SKImage? picture;
    static int seen, kept;

    /// <param name="draw">Draws the same as now, background included, on another canvas; false when it isn't final yet.</param>
    /// <returns>False when it has to be drawn as usual.</returns>
    public static bool Show(SKCanvas canvas, ReadOnlySpan<DrawGroup> ground, in Matrix4x4 view, Func<SKCanvas, bool> draw)
    {
        var look = LookOf(ground, view);
        var isStill = look == seen;
        seen = look;
        if (look != kept || picture == null)
        {
            if (!isStill || !Keep(draw)) return false;
            kept = look;
        }
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
        return true;
    }

    static bool Keep(Func<SKCanvas, bool> draw)
    {
        picture?.Dispose();
        picture = null;
        using var surface = SKSurface.Create(Pixels.Info(Screen.Width, Screen.Height));
        if (!draw(surface.Canvas)) return false;
        picture = surface.Snapshot();
        return true;
    }

    static int LookOf(ReadOnlySpan<DrawGroup> ground, in Matrix4x4 view)
    {
        var look = new HashCode();
        look.Add(view);
        look.Add(Screen.Size);
        look.Add(Camera.Main!.Background);
        foreach (var group in ground) Add(ref look, group.Object, group);
        return look.ToHashCode();
    }

    static void Add(ref HashCode look, SceneObject at, DrawGroup within)
    {
        if (!at.ActiveSelf) return;
        var parts = at.DrawParts;
        if (parts.Group is { Enabled: true } other && other != within) return;
        look.Add(at.Id);
        look.Add(at.Transform.LocalToRoot);
        if (parts.Opacity is { Enabled: true } opacity) look.Add(opacity.Alpha);
        foreach (var graphic in parts.Graphics)
        {
            look.Add(graphic.Enabled);
            look.Add(graphic.Changes);
        }
        for (var i = 0; i < at.Children.Count; i++) Add(ref look, at.Children[i], within);
    }

    public static void Forget()
    {
        picture?.Dispose();
        picture = null;
    }
}
