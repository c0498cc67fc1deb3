namespace CopperKettle.Backend;

using System.Globalization;

/// Keeps the content as the game asks for it, and reads it again when a file or the calendar has moved on.
sealed class ContentLibrary(string folder, TimeProvider clock)
{
    readonly Lock gate = new();
    ContentSnapshot? current;
    int stamp;

    public ContentSnapshot Current
    {
        get
        {
            lock (gate)
            {
                var now = clock.GetUtcNow().UtcDateTime;
                var found = Stamp(now);
                if (current != null && found == stamp) return current;
                current = new(folder, now);
                stamp = found;
                foreach (var problem in current.Problems) ServerLog.Warning(problem.ToString());
                return current;
            }
        }
    }

    int Stamp(DateTime now)
    {
        var hash = new HashCode();
        hash.Add((now.Year, now.Month, ISOWeek.GetWeekOfYear(now)));
        foreach (var file in ContentSnapshot.Files(folder))
        {
            var info = new FileInfo(file);
            hash.Add((file, info.LastWriteTimeUtc, info.Length));
        }
        return hash.ToHashCode();
    }
}
