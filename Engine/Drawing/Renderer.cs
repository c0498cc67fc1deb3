namespace Hollix;

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>The one draw pass: the map through the camera, then every screen canvas in its order.</summary>
public static class Renderer
{
    static Camera? lastCamera;
    static float lastRatio;
    static bool isZooming;

    /// <summary>Counts the pictures of the screen.</summary>
    internal static long Frame { get; private set; }
    /// <summary>The graphics card that draws; none when everything is drawn in memory.</summary>
    internal static GRRecordingContext? Card { get; private set; }
    /// <summary>Drawn although it is hidden.</summary>
    static SceneObject? leaving;

    public static void Draw(SKCanvas canvas)
    {
        Frame++;
        Card = canvas.Context;
        var ratio = Camera.Main?.PixelRatio ?? 0;
        isZooming = Camera.Main == lastCamera && ratio != lastRatio;
        (lastCamera, lastRatio) = (Camera.Main, ratio);
        var painter = new Painter(canvas) { Missing = [] };
        DrawScreen(painter, []);
        if (painter.Missing.Count > 0)
        {
            Parallel.ForEach(painter.Missing, pixels => pixels.Art.Get(pixels.Width, pixels.Height, pixels.Look));
            painter = new Painter(canvas);
            DrawScreen(painter, []);
        }
        canvas.ResetMatrix();
        SpriteMemory.Tidy();
        if (painter.IsRough) Engine.Invalidate();
    }

    /// <summary>A picture of the screen as it would be without some objects and all below them.</summary>
    internal static void Draw(SKCanvas canvas, ReadOnlySpan<SceneObject> without) => DrawScreen(new Painter(canvas), without);

    static void DrawScreen(Painter painter, ReadOnlySpan<SceneObject> without)
    {
        if (Camera.Main is { } camera) DrawMap(painter, camera, without);
        else painter.Canvas.Clear(Color.Black);
        painter.RestScale = ScreenCanvas.Scale;
        foreach (var root in ScreenCanvas.Shown) DrawTree(painter, root.Object, OfCanvas(), 1, null, null, without);
    }

    static void DrawMap(Painter painter, Camera camera, ReadOnlySpan<SceneObject> without)
    {
        painter.RestScale = isZooming ? 0 : 1 / camera.PixelRatio;
        var view = OfCamera(camera);
        var groups = CollectionsMarshal.AsSpan(DrawGroup.InOrder());
        var first = 0;
        while (first < groups.Length && groups[first].Layer < MapLayers.Marks) first++;
        var isShown = first > 0 && Card == null && without.Length == 0 && StillGround.Show(painter.Canvas, groups[..first], view, canvas =>
        {
            var still = new Painter(canvas) { RestScale = 1 / camera.PixelRatio };
            DrawGround(still, camera, view);
            return !still.IsRough;
        });
        if (!isShown) DrawGround(painter, camera, view, without);
        foreach (var group in groups[first..]) DrawTree(painter, group.Object, view, 1, group, null, without);
    }

    static void DrawGround(Painter painter, Camera camera, in Matrix4x4 view, params ReadOnlySpan<SceneObject> without)
    {
        painter.Canvas.Clear(camera.Background);
        foreach (var group in DrawGroup.InOrder())
        {
            if (group.Layer >= MapLayers.Marks) return;
            DrawTree(painter, group.Object, view, 1, group, null, without);
        }
    }

    /// <summary>What an object and all below it looks like, in pixels of the screen; also when it has just been hidden.</summary>
    internal static SKPicture Picture(SceneObject at, params ReadOnlySpan<SceneObject> without)
    {
        using var recorder = new SKPictureRecorder();
        var painter = new Painter(recorder.BeginRecording(SKRect.Create(Screen.Width, Screen.Height))) { RestScale = ScreenCanvas.Scale };
        leaving = at;
        DrawTree(painter, at, OfCanvas(), 1, null, null, without);
        leaving = null;
        return recorder.EndRecording();
    }

    /// <summary>From canvas space, y up, to pixels, y down.</summary>
    static Matrix4x4 OfCanvas() =>
        Matrix4x4.CreateScale(ScreenCanvas.Scale, -ScreenCanvas.Scale, 1)
        * Matrix4x4.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f, 0);

    static Matrix4x4 OfCamera(Camera camera)
    {
        var at = camera.Transform.Position;
        var scale = 1 / camera.PixelRatio;
        // In whole pixels, or neighbouring pictures would tremble while the map is dragged.
        return Matrix4x4.CreateScale(scale, -scale, 1) * Matrix4x4.CreateTranslation(
            MathF.Round(Screen.Width / 2f - at.X * scale), MathF.Round(Screen.Height / 2f + at.Y * scale), 0);
    }

    /// <param name="seen">What a clip further up lets through: a long list is drawn only where it shows.</param>
    static void DrawTree(
        Painter painter, SceneObject at, in Matrix4x4 view, float opacity, DrawGroup? within, Area? seen, ReadOnlySpan<SceneObject> without)
    {
        if ((!at.ActiveSelf && at != leaving) || without.Contains(at)) return;
        if (seen is { } area && at.Transform is RectTransform { IsPlacedByParent: true } item && Area.Of(item).IsFarFrom(area)) return;
        var parts = at.DrawParts;
        if (parts.Group is { Enabled: true } other && other != within) return;
        if (parts.Opacity is { Enabled: true } group) opacity = group.IgnoreParentGroups ? group.Alpha : opacity * group.Alpha;
        if (opacity <= 0) return;
        if (parts.Graphics.Length > 0 && !parts.IsHiddenShape)
        {
            Enter(painter, at, view, opacity);
            foreach (var graphic in parts.Graphics)
                if (graphic.Enabled) graphic.Show(painter);
        }
        if (at.Children.Count == 0) return;
        var clip = parts.Clip;
        if (clip != null)
        {
            painter.Save();
            Enter(painter, at, view, opacity);
            clip.Clip(painter);
            if (at.Transform is RectTransform window) seen = Area.Of(window);
        }
        for (var i = 0; i < at.Children.Count; i++) DrawTree(painter, at.Children[i], view, opacity, within, seen, without);
        if (clip == null) return;
        Enter(painter, at, view, opacity);
        clip.Unclip(painter);
        painter.Restore();
    }

    /// <summary>Puts the painter into the object's drawing space.</summary>
    static void Enter(Painter painter, SceneObject at, in Matrix4x4 view, float opacity)
    {
        var m = at.Transform.LocalToRoot * view;
        var size = Vector2.Zero;
        float left = 0, top = 0;
        if (at.Transform is RectTransform rect)
        {
            size = rect.Size;
            (left, top) = (rect.Min.X, rect.Max.Y);
        }
        painter.Matrix = new SKMatrix(
            m.M11, Skew(-m.M21, m.M22), m.M41 + m.M11 * left + m.M21 * top,
            Skew(m.M12, m.M11), -m.M22, m.M42 + m.M12 * left + m.M22 * top,
            0, 0, 1);
        painter.Opacity = opacity;
        painter.Size = size;
    }

    /// <summary>What stands upright on a tilted floor is turned there and back, and comes out not quite straight.</summary>
    static float Skew(float skew, float scale) => MathF.Abs(skew) < MathF.Abs(scale) * 1e-5f ? 0 : skew;
}
