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
        var (x, y) = (tiles.X - 0.5f, tiles.Y - 0.5f);
        path.AddPoly([Corner(-0.5f, -0.5f), Corner(x, -0.5f), Corner(x, y), Corner(-0.5f, y)], close: true);
        using var outline = path.Detach();
        painter.Canvas.DrawPath(outline, paint);
        painter.RestScale /= MapPlane.DrawingScale;
    }
}
