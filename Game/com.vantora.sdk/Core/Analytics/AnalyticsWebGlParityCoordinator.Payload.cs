/*
 * Builds the JSON body of an event from the page's info and the coordinator's own ids. Browser
 * texts pass through ParseUserAgent and the Normalize helpers first, so a missing value goes out
 * as a fixed word. ExtractMessageType works the other way and reads the action back out of a
 * finished body for the log.
 */
namespace Vantora.Analytics;

public sealed partial class AnalyticsWebGlParityCoordinator
{
    string BuildPayloadJson(string action, AnalyticsChargeRequest? charge = null)
    {
        // Without a snapshot an empty one is used, so the event is still built.
        var page = _runtimeInfo ?? new AnalyticsBrowserRuntimeInfoSnapshot();
        // A ratio that isn't positive would spoil the pixel sizes, so 1 replaces it. With a ratio
        // of 2 and a screen 390 wide, width and widthPixels are 780 while widthPoint stays 390.
        var ratio = page.DevicePixelRatio > 0 ? page.DevicePixelRatio : 1;
        var width = (double)(ratio * page.ScreenWidth);
        var height = (double)(ratio * page.ScreenHeight);
        var device = ParseUserAgent(page.UserAgent);

        // Session and user ids are fixed in the text here, so a later retry still carries those of
        // the moment the event was built.
        return AnalyticsJsonWriter.BeginEvent(action, charge)
            .AppendStringProperty("appKey", _appKey)
            .AppendStringProperty("androidId", _persistentUuid)
            .AppendStringProperty("deviceId", _persistentUuid)
            .AppendStringProperty("sessionId", _sessionId)
            .AppendStringProperty("network", NormalizeNetwork(page.Network))
            .AppendBooleanProperty("useVPN", false)
            .AppendStringProperty("packageName", _appName)
            .AppendStringProperty("versionName", _appVersion)
            .AppendStringProperty("versionCode", _appVersion)
            .AppendNumberProperty("width", width)
            .AppendNumberProperty("height", height)
            .AppendNumberProperty("widthPixels", width)
            .AppendNumberProperty("heightPixels", height)
            .AppendNumberProperty("widthPoint", page.ScreenWidth)
            .AppendNumberProperty("heightPoint", page.ScreenHeight)
            .AppendNumberProperty("scale", (double)ratio)
            .AppendNumberProperty("nativeScale", (double)ratio)
            .AppendStringProperty("deviceModel", device.Model)
            .AppendStringProperty("deviceBrand", device.Brand)
            .AppendStringProperty("osVersion", device.OsVersion)
            .AppendNumberProperty("osType", (int)AnalyticsPlatformKind.WebGL)
            .AppendStringProperty("lang", NormalizeLanguage(page.Language))
            .AppendStringProperty("country", NormalizeCountry(page.Language))
            .AppendStringProperty("userId", _gameUserId)
            .AppendStringProperty("platformUserId", _platformUserId)
            .Complete();
    }

    static string NormalizeLanguage(string? language) =>
        IsoLanguageNormalizer.Normalize(language) is { Length: > 0 } code ? code : DefaultLanguageCode;

    /// <summary>
    /// Takes the part behind the first hyphen: "en-US" gives "US", while "en" alone has no second
    /// part and gives UnknownValue.
    /// </summary>
    static string NormalizeCountry(string? language) =>
        language?.Split('-') is [_, var country, ..] && !string.IsNullOrWhiteSpace(country) ? country : UnknownValue;

    /// <summary>A page knows that it is online, seldom how.</summary>
    static string NormalizeNetwork(string? network) =>
        string.IsNullOrWhiteSpace(network) || network.Equals(UnknownValue, StringComparison.OrdinalIgnoreCase) ? "unknown" : "wifi";

    /// <summary>The word for a body in log lines: its action in upper case.</summary>
    internal static string? ExtractMessageType(string? payloadJson)
    {
        const string member = "\"action\":\"";
        // A null payload makes the index null, which fails the pattern just as -1 does.
        if (payloadJson?.IndexOf(member, StringComparison.Ordinal) is not (>= 0 and var start))
            return null;
        start += member.Length;
        // Searches the text without parsing it: "action":"login" gives LOGIN, but a space after
        // the colon would give null.
        var end = payloadJson.IndexOf('"', start);
        return end < 0 ? null : payloadJson[start..end].ToUpperInvariant();
    }
}
