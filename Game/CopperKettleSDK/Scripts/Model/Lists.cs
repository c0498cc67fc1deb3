namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

/// <summary>A list inside another row.</summary>
public abstract class ListObject<T>
{
    public T[]? list;
    public List<T> List => [.. list ?? []];
}

public sealed class ListKeyFloatPair : ListObject<KeyFloatPair>;
public sealed class ListString : ListObject<string>;

/// <summary>A list with an id.</summary>
public abstract class ListModel<T> : Model
{
    public string? id;
    public T[]? list;
    public List<T> List => [.. list ?? []];
    public override string GetID() => id!;
}

public sealed class ListModelString : ListModel<string>;
public sealed class ListListModelString : ListModel<ListModelString>;
public sealed class ListModelFloat : ListModel<float>;
