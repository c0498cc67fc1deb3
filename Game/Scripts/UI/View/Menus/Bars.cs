namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>
/// How far the counters, columns and menus around the shop reach into the screen, in interface units. It counts as taken
/// whichever of them are there: nothing may jump when one comes or goes.
/// </summary>
public static class Bars
{
    public const float Side = 120, Top = 92, Bottom = 144;

    /// <summary>The same in pixels, at the lower left and at the upper right.</summary>
    public static Vector2 Lower => new Vector2(Side, Bottom) * ScreenCanvas.Scale;
    public static Vector2 Upper => new Vector2(Side, Top) * ScreenCanvas.Scale;
    public static Vector2 Between => Screen.Size - Lower - Upper;
}
