namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;

public sealed class HollixJsonSerializer : IJsonSerializer
{
    public string Serialize(object? value) => value == null ? "" : Json.Write(value);
    public T? Deserialize<T>(string? raw) => string.IsNullOrWhiteSpace(raw) ? default : Json.Read<T>(raw);
}
