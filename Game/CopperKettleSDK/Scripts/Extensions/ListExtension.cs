namespace NSCopperKettle;

public static class ListExtension
{
    /// <summary>Appends unless an equal element is there; says whether it did.</summary>
    public static bool AddUnique<T>(this List<T> list, T element)
    {
        if (list.Contains(element)) return false;
        list.Add(element);
        return true;
    }
}
