namespace Vantora.Analytics;

public sealed partial class AnalyticsNativeParityCoordinator
{
    string BuildPayloadJson(string action, AnalyticsChargeRequest? charge = null)
    {
        var device = _snapshot;
        var scale = device.Density > 0 ? device.Density : 1;
        var density = AnalyticsDensityNormalizer.NormalizeDensityInt(device);
        var densityDpi = AnalyticsDensityNormalizer.NormalizeDensityDpiInt(device, density);

        return AnalyticsJsonWriter.BeginEvent(action, charge)
            .AppendStringProperty("appKey", _appKey)
            .AppendStringProperty("androidId", device.AndroidId)
            .AppendStringProperty("deviceId", _deviceId)
            .AppendStringProperty("sessionId", _sessionId)
            .AppendStringProperty("network", FirstFilled(device.Network, "unknown"))
            .AppendBooleanProperty("useVPN", device.UsesVpn)
            .AppendStringProperty("packageName", FirstFilled(device.PackageName, _appName))
            .AppendStringProperty("versionName", FirstFilled(device.VersionName, _appVersion))
            .AppendStringProperty("versionCode", device.VersionCode > 0 ? $"{device.VersionCode}" : _appVersion)
            .AppendNumberProperty("width", device.Width)
            .AppendNumberProperty("height", device.Height)
            .AppendNumberProperty("widthPixels", device.Width)
            .AppendNumberProperty("heightPixels", device.Height)
            .AppendNumberProperty("widthPoint", device.WidthPoint > 0 ? device.WidthPoint : (double)(device.Width / scale))
            .AppendNumberProperty("heightPoint", device.HeightPoint > 0 ? device.HeightPoint : (double)(device.Height / scale))
            .AppendNumberProperty("scale", (double)scale)
            .AppendNumberProperty("nativeScale", (double)(device.NativeScale > 0 ? device.NativeScale : scale))
            .AppendNumberProperty("density", density)
            .AppendNumberProperty("densityDpi", densityDpi)
            .AppendNumberProperty("dpi", AnalyticsDensityNormalizer.NormalizeDpi(device, densityDpi))
            .AppendStringProperty("deviceModel", device.DeviceModel)
            .AppendStringProperty("deviceBrand", device.DeviceBrand)
            .AppendStringProperty("osVersion", device.OsVersion)
            .AppendNumberProperty("osType", (int)_platformKind)
            .AppendStringProperty("lang", ResolveIso639_1Language())
            .AppendStringProperty("country", device.Country)
            .AppendStringProperty("userId", _gameUserId)
            .AppendStringProperty("platformUserId", _platformUserId)
            .Complete();
    }

    /// <summary>The device's own words, without the fallbacks of the event bodies.</summary>
    internal static string SerializeSystemSnapshot(AnalyticsSystemInfoSnapshot device) => new AnalyticsJsonWriter()
        .AppendStringProperty("androidId", device.AndroidId)
        .AppendStringProperty("deviceId", device.DeviceId)
        .AppendStringProperty("packageName", device.PackageName)
        .AppendStringProperty("versionName", device.VersionName)
        .AppendNumberProperty("versionCode", device.VersionCode)
        .AppendNumberProperty("width", device.Width)
        .AppendNumberProperty("height", device.Height)
        .AppendNumberProperty("widthPoint", device.WidthPoint)
        .AppendNumberProperty("heightPoint", device.HeightPoint)
        .AppendNumberProperty("densityDpi", device.DensityDpi)
        .AppendNumberProperty("density", device.Density)
        .AppendNumberProperty("nativeScale", device.NativeScale)
        .AppendStringProperty("language", device.Language)
        .AppendStringProperty("country", device.Country)
        .AppendStringProperty("osVersion", device.OsVersion)
        .AppendStringProperty("deviceModel", device.DeviceModel)
        .AppendStringProperty("deviceBrand", device.DeviceBrand)
        .AppendStringProperty("network", device.Network)
        .AppendBooleanProperty("usesVpn", device.UsesVpn)
        .AppendNumberProperty("dpi", device.Dpi)
        .AppendStringProperty("systemUuid", device.SystemUuid)
        .Complete();

    string ResolveIso639_1Language()
    {
        var language = IsoLanguageNormalizer.Normalize(DetectLanguage());
        if (language == "")
            language = IsoLanguageNormalizer.Normalize(_snapshot.Language);
        return language == "" ? DefaultLanguageCode : language;
    }

    string? DetectLanguage()
    {
        try
        {
            return _languageDetector?.GetCurrentLanguage();
        }
        catch (Exception)
        {
            return null;
        }
    }

    static string FirstFilled(string? value, string fallback) => string.IsNullOrWhiteSpace(value) ? fallback : value;
}
