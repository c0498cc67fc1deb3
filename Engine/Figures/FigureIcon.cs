namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A part of somebody's portrait, as a picture for lists and buttons.</summary>
sealed class FigureIcon : Artwork
{
    /// <summary>Over the hair of tall people.</summary>
    const float Headroom = 14;

    readonly Person person;
    readonly SKRect part;
    readonly bool isBust;

    FigureIcon(Person person, SKRect part, bool isBust)
    {
        (this.person, this.part, this.isBust) = (person, part, isBust);
        Size = new Vector2(part.Width, part.Height);
        Anchor = Size / 2;
    }

    /// <summary>The same part for everybody.</summary>
    public static FigureIcon Head(Person person) => new(person, SKRect.Create(170, 24, 330, 330), false);

    /// <summary>From the hair down to the hands.</summary>
    public static FigureIcon Bust(Person person) => new(person, SKRect.Create(171, 26, 310, 558), true);

    /// <summary>A whole portrait is drawn for it.</summary>
    internal override int Effort => 8;

    internal override void Paint(SKCanvas canvas)
    {
        var art = FigureArt.Of(person, FigureKind.Portrait);
        var skeleton = new Skeleton(art) { HidesArms = !isBust };
        skeleton.Update();
        canvas.ClipRect(SKRect.Create(part.Width, part.Height));
        canvas.Translate(-part.Left, isBust ? -MathF.Min(part.Top, art.Bounds.Top - Headroom) : -part.Top);
        skeleton.DrawShapes(canvas, FigureMotion.Idle.Name);
    }
}
