namespace NSCopperKettle.ObjectMapper;

/// <summary>Reads a table from a text that was downloaded.</summary>
public sealed class ServerSerializer<T> : ISerializer<T>
{
    readonly string? data;

    ServerSerializer(string? data) => this.data = data;

    public static ServerSerializer<T> OnlyDeserializator(string? data) => new(data);

    public void Serialize(T obj) { }
    public T? Deserialize() => string.IsNullOrEmpty(data) ? default : Json.Read<T>(data);

    public sealed class Builder(string? data)
    {
        public ServerSerializer<T> BuildWithoutSerializer() => OnlyDeserializator(data);
    }
}
