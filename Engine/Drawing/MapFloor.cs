namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Covers a rectangle of tiles, from the one at the object's place on, with one seamless picture.</summary>
public sealed class MapFloor : Graphic
{
    [Authored] Sprite? tile;
    [Authored] Vector2 tiles = Vector2.One;

    public Sprite? Tile { get => tile; set => Set(ref tile, value); }
    /// <summary>How many along x and y.</summary>
    public Vector2 Tiles { get => tiles; set => Set(ref tiles, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>A corner of the tile grid in the tile's drawing units, from the middle of the first tile, y down.</summary>
    static SKPoint Corner(float x, float y) => new(64 * (x - y), -32 * (x + y));

    /// <summary>
    /// The part of the tiles that can be in view, and a little more: on some graphics cards a pattern smears when its shape
    /// reaches far beyond the screen.
    /// </summary>
    (Vector2 Low, Vector2 High) Seen(SKRect view)
    {
        var (low, high) = (new Vector2(-0.5f), tiles - new Vector2(0.5f));
        var first = new Vector2(view.Left / 128 - view.Bottom / 64, -view.Right / 128 - view.Bottom / 64) - Vector2.One;
        var last = new Vector2(view.Right / 128 - view.Top / 64, -view.Left / 128 - view.Top / 64) + Vector2.One;
        return (Vector2.Clamp(first, low, high), Vector2.Clamp(last, low, high));
    }

    protected internal override void Draw(Painter painter)
    {
        if (tile == null || Color.A <= 0) return;
        painter.StandUpright(Transform.LocalToRoot.GetDeterminant());
        painter.Matrix = painter.Matrix.PreConcat(SKMatrix.CreateScale(MapPlane.DrawingScale, MapPlane.DrawingScale));
        painter.RestScale *= MapPlane.DrawingScale;
        using var paint = painter.Paint(Color, Material);
        // The pattern has a tile's middle at (64, 32).
        using var pattern = painter.PatternOf(FloorPattern.Of(tile.Art));
        using var placed = paint.Shader = pattern.WithLocalMatrix(SKMatrix.CreateTranslation(64, 32));
        using var path = new SKPathBuilder();
        var (low, high) = Seen(painter.Canvas.LocalClipBounds);
        path.AddPoly([Corner(low.X, low.Y), Corner(high.X, low.Y), Corner(high.X, high.Y), Corner(low.X, high.Y)], close: true);
        using var outline = path.Detach();
        painter.Canvas.DrawPath(outline, paint);
        painter.RestScale /= MapPlane.DrawingScale;
    }
}
