namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// The floor of the map: a plane turned by 45° and tilted by 60°, so that a square tile is seen as a diamond twice as wide as
/// high. Tiles are one unit long; larger x and y are further back.
/// </summary>
public static class MapPlane
{
    /// <summary>World units for one unit of a drawing: a tile is drawn 128 wide.</summary>
    public static readonly float DrawingScale = MathF.Sqrt(2) / 128;

    /// <summary>For the object whose own space is the floor.</summary>
    public static readonly Quaternion Rotation =
        Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 3) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);

    public static Vector3 ToWorld(Vector2 tile) => Vector3.Transform(new Vector3(tile, 0), Rotation);

    /// <summary>The point of the floor that is seen at this place; the depth doesn't matter.</summary>
    public static Vector2 ToFloor(Vector3 world)
    {
        var (across, up) = (world.X * MathF.Sqrt(2), world.Y * 2 * MathF.Sqrt(2));
        return new Vector2(up + across, up - across) / 2;
    }

    /// <summary>What an upright picture covers in the plane in which its object lies: more than its place there.</summary>
    internal static SKRect? AreaOfStanding(SKRect place, in Matrix4x4 toRoot)
    {
        if (toRoot.M12 == 0) return place;
        var (plane, volume) = (new SKMatrix(toRoot.M11, -toRoot.M21, 0, -toRoot.M12, toRoot.M22, 0, 0, 0, 1), toRoot.GetDeterminant());
        var scale = MathF.Cbrt(MathF.Abs(volume));
        return plane.TryInvert(out var toPlane) ? toPlane.MapRect(SKMatrix.CreateScale(MathF.CopySign(scale, volume), scale).MapRect(place)) : null;
    }
}

/// <summary>The order in which the map is drawn. Things that stand on the floor cover each other by where they stand.</summary>
public static class MapLayers
{
    public const int Ground = 0, Walls = 10, Marks = 20, Things = 30, Signs = 40;
}
