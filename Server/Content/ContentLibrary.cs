namespace CopperKettle.Backend;

using System.Globalization;

/// <summary>Keeps the content as the game asks for it, and reads it again when a file or the calendar has moved on.</summary>
sealed class ContentLibrary(string folder, TimeProvider clock, Store store)
{
    readonly Lock gate = new();
    ContentSnapshot? current;
    int stamp;

    public ContentSnapshot Current
    {
        get
        {
            var now = clock.GetUtcNow().UtcDateTime;
            DateTime[] owed = [.. Purchases.Owed(store, now).Union(Profiles.LongAway(store, now))];
            lock (gate)
            {
                var found = Stamp(now, owed);
                if (current != null && found == stamp) return current;
                current = new(folder, now, owed);
                stamp = found;
                foreach (var problem in current.Problems) ServerLog.Warning(problem.ToString());
                return current;
            }
        }
    }

    int Stamp(DateTime now, DateTime[] owed)
    {
        var hash = new HashCode();
        hash.Add((now.Year, now.Month, ISOWeek.GetWeekOfYear(now)));
        foreach (var day in owed) hash.Add(day);
        foreach (var file in ContentSnapshot.Files(folder))
        {
            var info = new FileInfo(file);
            hash.Add((file, info.LastWriteTimeUtc, info.Length));
        }
        return hash.ToHashCode();
    }
}
