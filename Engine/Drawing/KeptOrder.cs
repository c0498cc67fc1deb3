namespace Hollix;

/// <summary>Finds as many things as possible whose order among each other stayed the same: the longest increasing subsequence.</summary>
static class KeptOrder
{
    static readonly List<int> ends = [], before = [];

    /// <param name="old">Where each was; negative ones are new.</param>
    public static void Mark(List<int> old, List<bool> kept)
    {
        ends.Clear();
        before.Clear();
        kept.Clear();
        for (var i = 0; i < old.Count; i++)
        {
            kept.Add(false);
            before.Add(-1);
            if (old[i] < 0) continue;
            // ends[n] is where the subsequence of n + 1 elements with the smallest last one ends.
            var (low, high) = (0, ends.Count);
            while (low < high)
            {
                var middle = (low + high) / 2;
                if (old[ends[middle]] < old[i]) low = middle + 1;
                else high = middle;
            }
            if (low > 0) before[i] = ends[low - 1];
            if (low == ends.Count) ends.Add(i);
            else ends[low] = i;
        }
        for (var i = ends.Count > 0 ? ends[^1] : -1; i >= 0; i = before[i]) kept[i] = true;
    }
}
