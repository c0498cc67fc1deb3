namespace Vantora.Analytics;

/// <summary>Fills in what a device doesn't tell about its screen from what it does.</summary>
public static class AnalyticsDensityNormalizer
{
    public const int DefaultDensity = 1;
    public const int DefaultDensityDpi = 160;

    public static int NormalizeDensityInt(AnalyticsSystemInfoSnapshot? snapshot)
    {
        var density = snapshot switch
        {
            { Density: > 0 } => snapshot.Density,
            { DensityDpi: > 0 } => snapshot.DensityDpi / (double)DefaultDensityDpi,
            { Dpi: > 0 } => snapshot.Dpi / (double)DefaultDensityDpi,
            _ => DefaultDensity,
        };
        return ClampToPositiveInt(Round(density), DefaultDensity);
    }

    public static int NormalizeDensityDpiInt(AnalyticsSystemInfoSnapshot? snapshot, int densityInt)
    {
        var dpi = snapshot switch
        {
            null => DefaultDensityDpi,
            { DensityDpi: > 0 } => snapshot.DensityDpi,
            { Dpi: > 0 } => Round(snapshot.Dpi),
            { Density: > 0 } => Round(snapshot.Density * (double)DefaultDensityDpi),
            _ => ClampToPositiveInt(densityInt, DefaultDensity) * DefaultDensityDpi,
        };
        return ClampToPositiveInt(dpi, DefaultDensityDpi);
    }

    public static double NormalizeDpi(AnalyticsSystemInfoSnapshot? snapshot, int densityDpiInt) => snapshot switch
    {
        { Dpi: > 0 } => snapshot.Dpi,
        { DensityDpi: > 0 } => snapshot.DensityDpi,
        _ => ClampToPositiveInt(densityDpiInt, DefaultDensityDpi),
    };

    public static int ClampToPositiveInt(int value, int fallback) => value > 0 ? value : fallback;

    static int Round(double value) => (int)Math.Round(value, MidpointRounding.AwayFromZero);
}
