namespace NSCopperKettle;

public static class EnumerableExtension
{
    public static void ForEach<T>(this IEnumerable<T> source, Action<T> action)
    {
        foreach (var element in source) action(element);
    }

    /// <summary>Nothing of nothing.</summary>
    public static T? PickRandom<T>(this IEnumerable<T> source)
    {
        var all = source as IReadOnlyList<T> ?? [.. source];
        return all.Count == 0 ? default : all[Chance.Range(0, all.Count)];
    }

    public static T? PickRandom<T>(this IEnumerable<T> source, Func<T, bool> predicate) => source.Where(predicate).ToArray().PickRandom();
    public static IEnumerable<T> PickRandom<T>(this IEnumerable<T> source, int count) => source.Shuffle().Take(count);
    public static IEnumerable<T> PickRandom<T>(this IEnumerable<T> source, int count, Func<T, bool> predicate) =>
        source.Where(predicate).PickRandom(count);

    /// <summary>Another order each time the result is gone through.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> source) => source.OrderBy(_ => Chance.Range(int.MinValue, int.MaxValue));
}
