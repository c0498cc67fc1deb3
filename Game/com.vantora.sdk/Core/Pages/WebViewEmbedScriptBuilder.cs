namespace Vantora.Core;

using System.Globalization;

/// <summary>The statement that tells a page who is playing.</summary>
public static class WebViewEmbedScriptBuilder
{
    public static string Build(
        int gameId,
        string? schema,
        string? gameAccountId,
        string? deviceId,
        string? language,
        string? accessToken,
        string? refreshToken,
        bool isSupportAcceleration,
        string scriptPattern) =>
        string.Format(
            CultureInfo.InvariantCulture,
            scriptPattern,
            gameId,
            Quote(schema),
            Quote(gameAccountId),
            Quote(deviceId),
            Quote(language),
            Quote(accessToken),
            Quote(refreshToken),
            isSupportAcceleration,
            "");

    /// <summary>Keeps a value inside its quotes, whatever it holds.</summary>
    private static string Quote(string? value) => (value ?? "")
        .Replace("\\", "\\\\")
        .Replace("'", "\\'")
        .Replace("\r", "\\r")
        .Replace("\n", "\\n")
        .Replace("\u2028", "\\u2028")
        .Replace("\u2029", "\\u2029");
}
