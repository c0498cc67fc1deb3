namespace NSCamera;

using System.Numerics;
using NSCopperKettle.View;
using NSCounter;
using NSMap;

/// <summary>
/// How the shop is seen when it opens: from as far away as the room needs to lie between the bars. Where it is too large for
/// that, the counter lies in the middle, as far as the room's edges let it.
/// </summary>
/// <param name="floorMin">The floor's corners in the world.</param>
sealed class FirstView(Vector2 floorMin, Vector2 floorMax)
{
    /// <summary>What stands around the floor: posts at both sides, lamps before it and walls behind it.</summary>
    static readonly Vector2 before = new(0.4f, 0.6f), behind = new(0.4f, 1.6f);

    readonly Vector2 min = floorMin - before, max = floorMax + behind;

    public float Size
    {
        get
        {
            var unitsPerPixel = (max - min) / Bars.Between;
            return Math.Max(unitsPerPixel.X, unitsPerPixel.Y) * Screen.Height / 2;
        }
    }

    public Vector2 PlaceAt(Camera eye)
    {
        var counter = MapController.Instance.GetWorldPosition(CounterController.Instance.CounterHolder.TileGrid.Middle);
        var half = Vector2.Min(Bars.Between * eye.PixelRatio, max - min) / 2;
        var seen = Vector2.Clamp(new Vector2(counter.X, counter.Y), min + half, max - half);
        return seen - (Bars.Lower - Bars.Upper) / 2 * eye.PixelRatio;
    }
}
