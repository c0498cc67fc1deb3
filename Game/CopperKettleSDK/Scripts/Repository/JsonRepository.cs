namespace NSCopperKettle.Repository;

using System.Text.Json;
using NSCopperKettle.Base;
using NSCopperKettle.ObjectMapper;

/// <summary>A table of the configuration bundle, read whenever its object is enabled.</summary>
public abstract class JsonRepository<T, M> : Repository<T, M> where T : JsonRepository<T, M>, new() where M : Model
{
    /// <summary>The table's path, such as "Quest/Quest.json".</summary>
    protected abstract string JsonFile();

    protected virtual ISerializer<RepositoryDto<M>> GetSerializer(string path) =>
        new JsonSerializer<RepositoryDto<M>>.Builder(path).BuildWithoutSerializer();

    protected sealed override ISerializer<RepositoryDto<M>> Serializer() => GetSerializer(JsonFile());

    protected override void Deserialize()
    {
        RemoveAll();
        try
        {
            base.Deserialize();
        }
        catch (JsonException error)
        {
            // One broken table must not take another down; this one stays empty.
            Log.Error($"[{GetType().Name}] {JsonFile()}, line {error.LineNumber + 1}, {error.Path}: {error.Message}");
        }
    }
}
