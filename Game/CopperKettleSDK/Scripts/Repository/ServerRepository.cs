namespace NSCopperKettle.Repository;

using System.Text.Json;
using NSCopperKettle.Base;
using NSCopperKettle.ObjectMapper;
using NSServer;

/// <summary>A table that is fetched from the content server whenever its object is enabled; until it is there the old rows hold.</summary>
public abstract class ServerRepository<T, M> : Repository<T, M> where T : ServerRepository<T, M>, new() where M : Model
{
    /// <summary>True from the first rows on.</summary>
    public bool Ready { get; private set; }
    /// <summary>Called after each download. Whoever adds an own call keeps the one that is there.</summary>
    public Action? OnRepositoryReady { get; set; }

    protected abstract string JsonFile();

    protected virtual ISerializer<RepositoryDto<M>> GetSerializer(string text) =>
        new ServerSerializer<RepositoryDto<M>>.Builder(text).BuildWithoutSerializer();

    protected override void Deserialize() => ServerController.Instance.DownloadStreamingAssetsTextFile(JsonFile(), Downloaded, null, null);

    void Downloaded(string text)
    {
        if (!IsAlive) return;
        try
        {
            var rows = GetSerializer(text).Deserialize()?.Repository ?? [];
            RemoveAll();
            repository.AddRange(rows);
        }
        catch (JsonException error)
        {
            Log.Error($"[{GetType().Name}] {JsonFile()}, line {error.LineNumber + 1}, {error.Path}: {error.Message}");
            return;
        }
        Ready = true;
        OnRepositoryReady?.Invoke();
    }
}
