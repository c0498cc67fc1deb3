namespace Vantora.Analytics;

using System.Globalization;
using Hollix;
using Vantora.Runtime;

/// <summary>The device as the engine sees it, for hosts whose Java side doesn't tell.</summary>
public sealed class AndroidAnalyticsSystemInfoProvider : IAnalyticsSystemInfoProvider
{
    public AnalyticsSystemInfoSnapshot ReadSnapshot() => HollixMainThreadDispatcher.Invoke(() =>
    {
        var dpi = Screen.Density * AnalyticsDensityNormalizer.DefaultDensityDpi;
        return new AnalyticsSystemInfoSnapshot
        {
            PackageName = App.Identifier,
            VersionName = App.Version,
            Width = Screen.Width,
            Height = Screen.Height,
            DensityDpi = (int)MathF.Round(dpi),
            Density = Screen.Density,
            Dpi = dpi,
            Language = CultureInfo.CurrentCulture is { Name: not "" } culture ? culture.TwoLetterISOLanguageName : "",
            Country = ReadCountry(),
            OsVersion = App.Platform,
            DeviceModel = "Desktop",
            DeviceBrand = "Desktop",
            Network = "unknown",
            SystemUuid = App.DeviceId,
        };
    });

    static string ReadCountry()
    {
        try
        {
            var culture = CultureInfo.CurrentCulture.Name;
            return culture.Contains('-') ? new RegionInfo(culture).TwoLetterISORegionName : "";
        }
        catch (ArgumentException)
        {
            return "";
        }
    }
}
