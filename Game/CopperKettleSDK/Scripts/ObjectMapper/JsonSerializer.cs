namespace NSCopperKettle.ObjectMapper;

using NSCopperKettle.FileReader;

/// <summary>Reads a table by its path.</summary>
public sealed class JsonSerializer<T> : ISerializer<T>
{
    readonly string path;

    JsonSerializer(string path) => this.path = path;

    public static JsonSerializer<T> OnlyDeserializator(string path) => new(path);

    public void Serialize(T obj) { }

    public T? Deserialize()
    {
        var text = FileReaders.Get.ReadFile(path);
        return string.IsNullOrEmpty(text) ? default : Json.Read<T>(text);
    }

    public sealed class Builder(string path)
    {
        public JsonSerializer<T> BuildWithoutSerializer() => OnlyDeserializator(path);
    }
}
