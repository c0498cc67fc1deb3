namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>The one draw pass: the map through the camera, then every screen canvas in its order.</summary>
public static class Renderer
{
    /// <summary>Counts the pictures of the screen.</summary>
    internal static long Frame { get; private set; }

    public static void Draw(SKCanvas canvas)
    {
        Frame++;
        var painter = new Painter(canvas);
        canvas.Clear(Camera.Main?.Background ?? Color.Black);
        if (Camera.Main is { } camera) DrawMap(painter, camera);
        foreach (var root in ScreenCanvas.Shown)
        {
            painter.RestScale = ScreenCanvas.Scale;
            DrawTree(painter, root.Object, OfCanvas(root), 1);
        }
        canvas.ResetMatrix();
        SpriteMemory.Tidy();
        if (painter.IsRough) Engine.Invalidate();
    }

    /// <summary>From canvas space, y up, to pixels, y down.</summary>
    static Matrix4x4 OfCanvas(ScreenCanvas _) =>
        Matrix4x4.CreateScale(ScreenCanvas.Scale, -ScreenCanvas.Scale, 1)
        * Matrix4x4.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f, 0);

    static Matrix4x4 OfCamera(Camera camera)
    {
        var at = camera.Transform.Position;
        var scale = 1 / camera.PixelRatio;
        return Matrix4x4.CreateTranslation(-at.X, -at.Y, 0) * Matrix4x4.CreateScale(scale, -scale, 1)
            * Matrix4x4.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f, 0);
    }

    static void DrawMap(Painter painter, Camera camera)
    {
        var view = OfCamera(camera);
        foreach (var group in DrawGroup.InOrder()) DrawTree(painter, group.Object, view, 1, group);
    }

    /// <param name="seen">What a clip further up lets through: a long list is drawn only where it shows.</param>
    static void DrawTree(Painter painter, SceneObject at, Matrix4x4 view, float opacity, DrawGroup? within = null, Area? seen = null)
    {
        if (!at.ActiveSelf) return;
        if (seen is { } area && at.Transform is RectTransform { IsPlacedByParent: true } item && Area.Of(item).IsFarFrom(area)) return;
        IClip? clip = null;
        foreach (var component in at.Components)
        {
            if (!component.Enabled) continue;
            if (component is OpacityGroup group) opacity = group.IgnoreParentGroups ? group.Alpha : opacity * group.Alpha;
            else if (component is IClip found) clip = found;
            else if (component is DrawGroup other && other != within) return;
        }
        if (opacity <= 0) return;
        foreach (var component in at.Components)
        {
            if (component is not Graphic { Enabled: true } graphic) continue;
            Enter(painter, at, view, opacity);
            graphic.Draw(painter);
        }
        if (at.Children.Count == 0) return;
        if (clip != null)
        {
            painter.Save();
            Enter(painter, at, view, opacity);
            clip.Clip(painter);
            if (at.Transform is RectTransform window) seen = Area.Of(window);
        }
        foreach (var child in at.Children) DrawTree(painter, child, view, opacity, within, seen);
        if (clip != null) painter.Restore();
    }

    /// <summary>Puts the canvas into the object's drawing space.</summary>
    static void Enter(Painter painter, SceneObject at, Matrix4x4 view, float opacity)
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
            m.M11, -m.M21, m.M41 + m.M11 * left + m.M21 * top,
            m.M12, -m.M22, m.M42 + m.M12 * left + m.M22 * top,
            0, 0, 1);
        painter.Opacity = opacity;
        painter.Size = size;
    }
}
