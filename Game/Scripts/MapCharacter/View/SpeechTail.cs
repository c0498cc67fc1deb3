namespace NSMapCharacter.View;

using System.Numerics;
using SkiaSharp;

/// <summary>The tail of a speech bubble. It points to whoever speaks, also when the bubble has moved aside.</summary>
public sealed class SpeechTail : Graphic
{
    /// <summary>From the tip of a bubble in its place to its lower edge, and how far the tail can go along that edge.</summary>
    const float Height = 20, Slide = 14;
    const float Left = -7, Right = 17, Line = 4;

    static readonly Color fill = Color.Parse("#E3C7A4"), line = Color.Parse("#3A2430");

    Vector2 tip;

    /// <summary>From where it is while the bubble is in its place; y points down.</summary>
    internal Vector2 Tip
    {
        set
        {
            if (Vector2.DistanceSquared(tip, value) < 0.01f) return;
            tip = value;
            Changed();
        }
    }

    protected override SKRect? DrawnArea(Vector2 size) =>
        new SKRect(Math.Min(tip.X, Left - Slide) - Line, -Height - Line, Math.Max(tip.X, Right + Slide) + Line, Math.Max(tip.Y, 0) + Line);

    protected override void Draw(Painter painter)
    {
        var along = Math.Clamp(tip.X, -Slide, Slide);
        var (left, right) = (new SKPoint(Left + along, -Height), new SKPoint(Right + along, -Height));
        using var shape = new SKPathBuilder();
        shape.MoveTo(right);
        shape.QuadTo((right.X + tip.X) / 2, right.Y * 0.35f + tip.Y * 0.65f, tip.X, tip.Y);
        shape.QuadTo(tip.X, (left.Y + tip.Y) / 2, left.X, left.Y);
        using var sides = shape.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = painter.Faded(fill) };
        // Over the bubble's own line.
        painter.Canvas.DrawRect(SKRect.Create(left.X, -Height - 2, right.X - left.X, Line), paint);
        painter.Canvas.DrawPath(sides, paint);
        (paint.Color, paint.IsStroke, paint.StrokeWidth, paint.StrokeJoin) = (painter.Faded(line), true, Line, SKStrokeJoin.Round);
        painter.Canvas.DrawPath(sides, paint);
    }
}
