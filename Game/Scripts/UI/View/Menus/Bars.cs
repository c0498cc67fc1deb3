namespace NSCopperKettle.View;

/// <summary>
/// How far the counters, columns and menus around the shop reach into the screen, in interface units. It counts as taken
/// whichever of them are there: nothing may jump when one comes or goes.
/// </summary>
public static class Bars
{
    public const float Side = 120, Top = 88, Bottom = 144;
}
