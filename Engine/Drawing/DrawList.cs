namespace Hollix;

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>Everything that is seen, back to front, with its place on the screen. Nothing is drawn while it is made.</summary>
sealed class DrawList
{
    readonly List<DrawStep> steps = [];
    /// <summary>Pixels a unit of the map, and of the interface there or on a canvas.</summary>
    float restScale, interfaceScale;
    IClip? innermost;

    public Span<DrawStep> Steps => CollectionsMarshal.AsSpan(steps);

    /// <summary>The map through the camera, then every canvas in its order.</summary>
    /// <param name="isZooming">Nothing on the map has the size that it will keep.</param>
    /// <param name="without">Left out, with everything below.</param>
    public void Fill(bool isZooming, ReadOnlySpan<SceneObject> without)
    {
        steps.Clear();
        var screen = SKRectI.Create(Screen.Width, Screen.Height);
        if (Camera.Main is { } camera)
        {
            // A sign on the map may have any size.
            (restScale, interfaceScale) = (isZooming ? 0 : 1 / camera.PixelRatio, 0);
            var view = OfCamera(camera);
            foreach (var group in DrawGroup.InOrder()) Add(group.Object, view, 1, group, null, screen, without);
        }
        restScale = interfaceScale = ScreenCanvas.Scale;
        foreach (var root in ScreenCanvas.Shown) Add(root.Object, OfCanvas(), 1, null, null, screen, without);
    }

    /// <summary>Objects of a canvas and everything below, also when they have just been hidden.</summary>
    public void Fill(ReadOnlySpan<SceneObject> only, ReadOnlySpan<SceneObject> without)
    {
        steps.Clear();
        restScale = interfaceScale = ScreenCanvas.Scale;
        foreach (var shown in only)
            if (!without.Contains(shown)) AddShown(shown, OfCanvas(), 1, null, null, SKRectI.Create(Screen.Width, Screen.Height), without);
    }

    /// <summary>From canvas space, y up, to pixels, y down.</summary>
    static Matrix4x4 OfCanvas() =>
        Matrix4x4.CreateScale(ScreenCanvas.Scale, -ScreenCanvas.Scale, 1)
        * Matrix4x4.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f, 0);

    static Matrix4x4 OfCamera(Camera camera)
    {
        var at = camera.Transform.Position;
        var scale = 1 / camera.PixelRatio;
        return Matrix4x4.CreateTranslation(-at.X, -at.Y, 0) * Matrix4x4.CreateScale(scale, -scale, 1)
            * Matrix4x4.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f, 0);
    }

    /// <param name="seen">What a clip further up lets through: a long list is drawn only where it shows.</param>
    /// <param name="window">The same in pixels.</param>
    void Add(SceneObject at, in Matrix4x4 view, float opacity, DrawGroup? within, Area? seen, SKRectI window, ReadOnlySpan<SceneObject> without)
    {
        if (!at.ActiveSelf || without.Contains(at)) return;
        if (seen is { } area && at.Transform is RectTransform { IsPlacedByParent: true } item && Area.Of(item).IsFarFrom(area)) return;
        AddShown(at, view, opacity, within, seen, window, without);
    }

    void AddShown(SceneObject at, in Matrix4x4 view, float opacity, DrawGroup? within, Area? seen, SKRectI window, ReadOnlySpan<SceneObject> without)
    {
        var parts = at.DrawParts;
        if (parts.Group is { Enabled: true } other && other != within) return;
        if (parts.Opacity is { Enabled: true } group) opacity = group.IgnoreParentGroups ? group.Alpha : opacity * group.Alpha;
        if (opacity <= 0) return;
        var clip = at.Children.Count > 0 ? parts.Clip : null;
        if (parts.Graphics.Length == 0 && clip == null)
        {
            for (var i = 0; i < at.Children.Count; i++) Add(at.Children[i], view, opacity, within, seen, window, without);
            return;
        }
        // A glow shines out from behind its picture.
        var first = at.Children.Count > 0 && at.Children[0].DrawParts.IsBehindParent ? 1 : 0;
        if (first > 0) Add(at.Children[0], view, opacity, within, seen, window, without);
        var step = Enter(at, view, opacity);
        if (!parts.IsHiddenShape)
            foreach (var graphic in parts.Graphics)
            {
                if (!graphic.Enabled) continue;
                var reach = graphic.PlaceOnScreen is { } place ? SKRectI.Intersect(place, window) : PixelsOf(graphic.ReachOf(step.Size), step.Matrix, window);
                if (!reach.IsEmpty) steps.Add(step with { Kind = StepKind.Graphic, Component = graphic, Version = graphic.Version, Reach = reach });
            }
        if (clip != null)
        {
            window = PixelsOf(clip.Reach(step.Size), step.Matrix, window);
            if (window.IsEmpty) return;
            if (at.Transform is RectTransform rect) seen = Area.Of(rect);
            step = step with { Kind = StepKind.Clip, Component = (Component)clip, Version = clip.Version, Reach = window };
            steps.Add(step);
        }
        var around = innermost;
        innermost = clip ?? around;
        for (var i = first; i < at.Children.Count; i++) Add(at.Children[i], view, opacity, within, seen, window, without);
        innermost = around;
        if (clip != null) steps.Add(step with { Kind = StepKind.Unclip });
    }

    /// <summary>The pixels that an area of the own space can touch: a little more, because pictures are put on whole pixels.</summary>
    static SKRectI PixelsOf(SKRect? area, in SKMatrix matrix, SKRectI window)
    {
        if (area is not { } known) return window;
        var rect = matrix.MapRect(known);
        var pixels = new SKRectI((int)MathF.Floor(rect.Left) - 1, (int)MathF.Floor(rect.Top) - 1, (int)MathF.Ceiling(rect.Right) + 1, (int)MathF.Ceiling(rect.Bottom) + 1);
        return SKRectI.Intersect(pixels, window);
    }

    DrawStep Enter(SceneObject at, in Matrix4x4 view, float opacity)
    {
        var m = at.Transform.LocalToRoot * view;
        var size = Vector2.Zero;
        float left = 0, top = 0;
        if (at.Transform is RectTransform rect)
        {
            size = rect.Size;
            (left, top) = (rect.Min.X, rect.Max.Y);
        }
        return new DrawStep
        {
            Matrix = new SKMatrix(
                m.M11, -m.M21, m.M41 + m.M11 * left + m.M21 * top,
                m.M12, -m.M22, m.M42 + m.M12 * left + m.M22 * top,
                0, 0, 1),
            Size = size,
            Opacity = opacity,
            RestScale = at.Transform is RectTransform ? interfaceScale : restScale,
            Within = innermost,
        };
    }

    /// <summary>The last place at or before this one where no clip is open.</summary>
    public int EndOutsideClips(int end)
    {
        end = Math.Min(end, steps.Count);
        while (end > 0 && end < steps.Count && (steps[end].Within != null || steps[end].Kind == StepKind.Unclip)) end--;
        return end;
    }

    /// <summary>The last step from here on that hides all before it in a part of the screen.</summary>
    public int FirstSeen(SKRectI part, int from)
    {
        for (var i = steps.Count - 1; i > from; i--)
            if (Steps[i] is { Kind: StepKind.Graphic, Within: null, Opacity: >= 1 } step && ((Graphic)step.Component).IsOpaque && step.Covers(part)) return i;
        return from;
    }

    /// <summary>The part of the screen in which anything is drawn.</summary>
    public SKRectI Reach
    {
        get
        {
            var all = SKRectI.Empty;
            foreach (ref var step in Steps)
                if (step.Kind == StepKind.Graphic) all = Pixels.Around(all, step.Reach);
            return all;
        }
    }

    public void Draw(Painter painter) => Draw(painter, [SKRectI.Create(Screen.Width, Screen.Height)], 0, steps.Count);

    static bool Touches(SKRectI reach, ReadOnlySpan<SKRectI> parts)
    {
        foreach (var part in parts)
            if (reach.IntersectsWith(part)) return true;
        return false;
    }

    /// <summary>Draws what touches one of these parts of the screen, from one step to before another.</summary>
    public void Draw(Painter painter, ReadOnlySpan<SKRectI> parts, int from, int to)
    {
        var hidden = 0;
        foreach (ref var step in Steps[from..to])
        {
            if (hidden > 0 || (step.Kind != StepKind.Unclip && !Touches(step.Reach, parts)))
            {
                hidden += step.Kind switch { StepKind.Clip => 1, StepKind.Unclip => -1, _ => 0 };
                continue;
            }
            if (step.Kind == StepKind.Clip) painter.Save();
            painter.Enter(step);
            switch (step.Kind)
            {
                case StepKind.Graphic: Show((Graphic)step.Component, painter); break;
                case StepKind.Clip: ((IClip)step.Component).Clip(painter); break;
                default:
                    ((IClip)step.Component).Unclip(painter);
                    painter.Restore();
                    break;
            }
            step.NeedsRedraw |= painter.NeedsRedraw;
        }
    }

    /// <summary>One that fails is told and left out from then on; all others are still drawn.</summary>
    static void Show(Graphic graphic, Painter painter)
    {
        var depth = painter.Depth;
        try
        {
            graphic.Show(painter);
        }
        catch (Exception error)
        {
            painter.Depth = depth;
            Log.Exception($"[{graphic.GetType().Name}] drawing '{graphic.Object.Path}'", error);
            graphic.Enabled = false;
        }
    }
}
