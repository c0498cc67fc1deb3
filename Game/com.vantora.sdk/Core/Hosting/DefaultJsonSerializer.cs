namespace Vantora.Core;

using System.Text.Encodings.Web;
using System.Text.Json;

public sealed class DefaultJsonSerializer : IJsonSerializer
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public string Serialize(object? value) =>
        value is null ? "null" : JsonSerializer.Serialize(value, value.GetType(), Options);

    public T? Deserialize<T>(string? raw)
    {
        if (string.IsNullOrWhiteSpace(raw) || raw == "null") return default;
        return JsonSerializer.Deserialize<T>(raw, Options);
    }
}
