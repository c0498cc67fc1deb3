/*
 * Derives brand, model and system version from a browser's user agent by searching for known
 * words, ignoring case. ParseUserAgent tries the Apple mobile names first and falls back to the
 * Android model, while ParseOsVersion goes through the systems in a fixed order of its own. What
 * isn't found comes out as a fixed word, so the results are never null.
 */
namespace Vantora.Analytics;

public sealed partial class AnalyticsWebGlParityCoordinator
{
    internal readonly record struct ParsedUserAgentInfo(string Brand, string Model, string OsVersion);

    /// <summary>A browser names neither its device nor its system, except in passing here.</summary>
    internal static ParsedUserAgentInfo ParseUserAgent(string? userAgent)
    {
        if (string.IsNullOrWhiteSpace(userAgent))
            return new ParsedUserAgentInfo(UnknownValue, UnknownValue, "Unknown Unknown");

        var osVersion = ParseOsVersion(userAgent);
        return ParseAppleMobileModel(userAgent) is { } appleModel
            ? new ParsedUserAgentInfo("Apple", appleModel, osVersion)
            : new ParsedUserAgentInfo(UnknownValue, ParseAndroidModel(userAgent), osVersion);
    }

    static string? ParseAppleMobileModel(string userAgent) =>
        Find(userAgent, "iPhone") >= 0 ? "iPhone"
        : Find(userAgent, "iPad") >= 0 ? "iPad"
        : null;

    /// <summary>The model stands between the version's semicolon and the build or the closing bracket.</summary>
    static string ParseAndroidModel(string userAgent)
    {
        var android = Find(userAgent, "Android ");
        var semicolon = android < 0 ? -1 : userAgent.IndexOf(';', android);
        if (semicolon < 0)
            return UnknownValue;

        // From "Android 13; Pixel 7 Build/ABC) rest" this leaves "Pixel 7 Build/ABC) rest"; the
        // bracket cut and then the build cut reduce it to "Pixel 7".
        var model = userAgent[(semicolon + 1)..].TrimStart(' ');
        if (model.IndexOf(')') is var end and >= 0)
            model = model[..end];
        if (Find(model, " Build/") is var build and >= 0)
            model = model[..build];
        model = model.Trim();
        return model == "" ? UnknownValue : model;
    }

    static string ParseOsVersion(string userAgent)
    {
        // Android agents usually name Linux too, so Android has to be tried before the Linux
        // fallback.
        if (VersionAfter("Android ") is { } android)
            return "Android " + android;
        // The device check is needed because "Mac OS X" also contains " OS ". For an iPhone,
        // "iPhone OS 17_2" gives "iOS 17.2".
        if (ParseAppleMobileModel(userAgent) != null && VersionAfter(" OS ") is { } ios)
            return "iOS " + ios.Replace('_', '.');
        if (VersionAfter("Mac OS X ") is { } mac)
            return "Mac OS X " + mac.Replace('_', '.');
        if (VersionAfter("Windows NT ") is { } windows)
            return "Windows " + windows;
        return Find(userAgent, "Linux") >= 0 ? "Linux Unknown" : "Unknown Unknown";

        // Null means the word is absent and lets the next system be tried; a word without a
        // version behind it gives UnknownValue and ends the search.
        string? VersionAfter(string system) =>
            Find(userAgent, system) is >= 0 and var start ? ReadVersionToken(userAgent, start + system.Length) : null;
    }

    static string ReadVersionToken(string text, int startIndex)
    {
        var end = startIndex;
        while (end < text.Length && (char.IsAsciiDigit(text[end]) || text[end] is '_' or '.'))
            end++;
        return end > startIndex ? text[startIndex..end] : UnknownValue;
    }

    static int Find(string text, string part) => text.IndexOf(part, StringComparison.OrdinalIgnoreCase);
}
