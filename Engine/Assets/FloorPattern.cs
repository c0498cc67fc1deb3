namespace Hollix;

using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

/// <summary>A rectangle of a tiled floor that can be repeated sideways and upwards: one tile, and a quarter of four others.</summary>
sealed class FloorPattern : Artwork
{
    static readonly ConditionalWeakTable<Artwork, FloorPattern> made = [];

    readonly Artwork tile;

    FloorPattern(Artwork tile) => (this.tile, Size) = (tile, new Vector2(128, 64));

    public static FloorPattern Of(Artwork tile) => made.GetValue(tile, t => new FloorPattern(t));

    internal override void Paint(SKCanvas canvas)
    {
        canvas.ClipRect(SKRect.Create(Size.X, Size.Y));
        // The tile's anchor is its lower corner. Those further back come first.
        foreach (var (x, y) in ((float, float)[])[(0, 32), (128, 32), (64, 64), (0, 96), (128, 96)])
        {
            canvas.Save();
            canvas.Translate(x - tile.Anchor.X, y - tile.Anchor.Y);
            tile.Paint(canvas);
            canvas.Restore();
        }
    }
}
