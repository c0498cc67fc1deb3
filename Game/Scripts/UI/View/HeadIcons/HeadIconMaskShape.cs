namespace NSCopperKettle.View;

using System.Numerics;
using SkiaSharp;

/// <summary>What of a figure is seen: a shape, and openings where she may reach beyond it.</summary>
public sealed class HeadIconMaskShape : Graphic
{
    /// <summary>In the shape's own units, from its middle, y up.</summary>
    public readonly record struct Opening(Vector2 Min, Vector2 Size, bool Ellipse);

    /// <summary>How far anything may reach over the edge, as a part of the size.</summary>
    const float OverflowMargin = 0.25f;

    readonly List<Opening> openings = [];
    Sprite? sprite;
    bool waitingForSprite;
    Opening spriteRect;

    public void SetShape(Sprite? sprite, bool waiting, Opening spriteRect, IEnumerable<Opening> openings)
    {
        (this.sprite, waitingForSprite, this.spriteRect) = (sprite, waiting, spriteRect);
        var kept = openings.ToArray();
        this.openings.Clear();
        this.openings.AddRange(kept);
        Changed();
    }

    protected override SKRect? DrawnArea(Vector2 size)
    {
        var area = sprite != null ? Place(spriteRect) : SKRect.Create(size.X, size.Y);
        foreach (var opening in openings) area = SKRect.Union(area, Place(opening));
        var bounds = SKRect.Inflate(SKRect.Create(size.X, size.Y), size.X * OverflowMargin, size.Y * OverflowMargin);
        return SKRect.Intersect(area, bounds);
    }

    SKRect Place(in Opening at) => SKRect.Create(at.Min.X - Rect.Min.X, Rect.Max.Y - at.Min.Y - at.Size.Y, at.Size.X, at.Size.Y);

    protected override void Draw(Painter painter)
    {
        var (size, canvas) = (painter.Size, painter.Canvas);
        canvas.Save();
        canvas.ClipRect(DrawnArea(size)!.Value);
        using var solid = new SKPaint { IsAntialias = true, Color = SKColors.White };
        // Until the shape has come nothing of her is seen; without any, all of the rectangle is.
        if (sprite != null) painter.DrawSprite(sprite, Place(spriteRect), Color.White);
        else if (!waitingForSprite) painter.Canvas.DrawRect(0, 0, size.X, size.Y, solid);
        foreach (var opening in openings)
            if (opening.Ellipse) painter.Canvas.DrawOval(Place(opening), solid);
            else painter.Canvas.DrawRect(Place(opening), solid);
        painter.Canvas.Restore();
    }
}
