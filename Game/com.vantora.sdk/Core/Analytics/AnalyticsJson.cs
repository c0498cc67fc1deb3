namespace Vantora.Analytics;

using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>Telemetry's records in files, in page storage and on the way to the Java side: compact, members in lower camel case.</summary>
static class AnalyticsJson
{
    static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <summary>A blank text is nothing; a malformed one an error.</summary>
    public static T? Read<T>(string? json) where T : class =>
        string.IsNullOrWhiteSpace(json) ? null : JsonSerializer.Deserialize<T>(json, Options);
}
