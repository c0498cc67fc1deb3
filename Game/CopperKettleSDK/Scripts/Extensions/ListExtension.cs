namespace NSCopperKettle;

public static class ListExtension
{
    /// <summary>Appends unless an equal element is there; says whether it did.</summary>
    public static bool AddUnique<T>(this List<T> list, T member)
    {
        if (list.Contains(member)) return false;
        list.Add(member);
        return true;
    }

    public static void AddRangeUnique<T>(this List<T> list, IEnumerable<T> members)
    {
        foreach (var member in members) list.AddUnique(member);
    }

    public static void Swap<T>(this List<T> list, int indexA, int indexB) => (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
}
