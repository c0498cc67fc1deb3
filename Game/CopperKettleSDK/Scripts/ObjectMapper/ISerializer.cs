namespace NSCopperKettle.ObjectMapper;

/// <summary>Turns one object into stored text and back; a half that is left out does nothing.</summary>
public interface ISerializer<T>
{
    void Serialize(T obj);
    T? Deserialize();
}

/// <summary>For tables whose rows are set in the scene.</summary>
public sealed class NullSerializer<T> : ISerializer<T>
{
    public static NullSerializer<T> Instance { get; } = new();
    NullSerializer() { }
    public void Serialize(T obj) { }
    public T? Deserialize() => default;
}
