namespace NSCopperKettle.Repository;

using NSCopperKettle.Base;
using NSCopperKettle.ObjectMapper;

/// <summary>A table of the game's values in memory. Used directly, its rows are set in the scene.</summary>
public abstract class Repository<T, M> : MonoSingleton<T> where T : Repository<T, M>, new() where M : Model
{
    [Authored] protected List<M> repository = [];

    protected IReadOnlyList<M> RepositoryData => repository;

    public virtual void Reload() { }
    protected virtual ISerializer<RepositoryDto<M>> Serializer() => NullSerializer<RepositoryDto<M>>.Instance;
    protected virtual List<M> Initialize() => [];

    protected virtual void Deserialize()
    {
        // Rows that were set in the scene stay.
        if (repository.Count == 0) repository.AddRange(Serializer().Deserialize()?.Repository ?? Initialize());
    }

    protected override void WhenEnabled() => Deserialize();

    public M? GetByID(string? id) => repository.Find(row => row.GetID() == id);
    public M[] GetAll() => [.. repository];
    public M[] GetAll(Func<M, bool> predicate) => [.. repository.Where(predicate)];
    public M? GetFirst() => repository.FirstOrDefault();
    public M? GetFirst(Func<M, bool> predicate) => repository.FirstOrDefault(predicate);
    public M? GetLast() => repository.LastOrDefault();
    public M? GetAt(int index) => index >= 0 && index < repository.Count ? repository[index] : null;
    public M[] GetRange(int index, int count) => [.. repository.Skip(index).Take(count)];
    public int GetCount() => repository.Count;
    /// <summary>The row has left the table, and what is saved of it can go. A table that couldn't be read has lost nothing.</summary>
    public bool HasLost(string id) => repository.Count > 0 && GetByID(id) == null;
    public bool Exists(M row) => repository.Contains(row);

    /// <summary>
    /// Removes from what is saved the rows that have left the table, but for the latest: where the clock was wrong for some days,
    /// they come back, and what was paid for with them.
    /// </summary>
    public void Forget<S>(List<S> saved, Func<S, string> idOf)
    {
        const int latest = 12;
        var gone = saved.Select(idOf).Where(HasLost).Distinct().SkipLast(latest).ToHashSet();
        saved.RemoveAll(entry => gone.Contains(idOf(entry)));
    }

    public bool Add(M? row)
    {
        if (row is null || Exists(row)) return false;
        repository.Add(row);
        return true;
    }

    public bool Remove(M? row) => row is not null && repository.Remove(row);
    public bool RemoveByID(string id) => Remove(GetByID(id));
    public void RemoveAll() => repository.Clear();

    /// <summary>Replaces the rows by those of a table's text; a text that can't be read leaves them.</summary>
    public void LoadFromJsonString(string? json)
    {
        if (string.IsNullOrEmpty(json) || Json.Read<RepositoryDto<M>>(json) is not { } table) return;
        RemoveAll();
        repository.AddRange(table.Repository);
    }
}

/// <summary>The envelope of a table: {"repository": [rows]}.</summary>
public sealed class RepositoryDto<M>
{
    [Saved] List<M>? repository = [];

    public RepositoryDto() { }
    public RepositoryDto(IEnumerable<M> rows) => repository = [.. rows];

    public List<M> Repository => repository ?? [];
}
