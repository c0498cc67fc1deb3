namespace Vantora.Core;

using System.Globalization;
using System.Text;

/// <summary>Reads the one claim that the SDK needs. The platform checks the token, not the client.</summary>
public class JwtHelper
{
    /// <summary>A token without an expiry never is near it; one that can't be read always is.</summary>
    public static bool IsNearExpiry(string? token, int thresholdMinutes) => IsNearExpiry(token, thresholdMinutes, DateTimeOffset.UtcNow);

    internal static bool IsNearExpiry(string? token, int thresholdMinutes, DateTimeOffset now)
    {
        try
        {
            var segments = token!.Split('.');
            if (segments.Length < 2) return false;
            if (ParsePayload(DecodeBase64Url(segments[1])) is not { } claims) return false;
            return claims.TryGetValue("exp", out var seconds) &&
                now.AddMinutes(thresholdMinutes) >= DateTimeOffset.FromUnixTimeSeconds(seconds);
        }
        catch (Exception)
        {
            return true;
        }
    }

    public static string DecodeBase64Url(string base64Url)
    {
        var text = base64Url.Replace('-', '+').Replace('_', '/');
        text += (text.Length % 4) switch { 2 => "==", 3 => "=", _ => "" };
        return Encoding.UTF8.GetString(Convert.FromBase64String(text));
    }

    /// <summary>The leading digits of an unquoted "exp", or nothing.</summary>
    public static Dictionary<string, long>? ParsePayload(string payloadJson)
    {
        var name = payloadJson.IndexOf("\"exp\"", StringComparison.Ordinal);
        if (name < 0) return null;
        var colon = payloadJson.IndexOf(':', name);
        if (colon < 0) return null;

        var value = payloadJson.AsSpan(colon + 1).TrimStart();
        var digits = value.IndexOfAnyExceptInRange('0', '9');
        if (digits >= 0) value = value[..digits];
        return long.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var seconds)
            ? new Dictionary<string, long> { ["exp"] = seconds }
            : null;
    }
}
