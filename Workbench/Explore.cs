namespace CopperKettle.Workbench;

using CopperKettle.Trying;

/// <summary>Curious players who never tire, several at once. What each does follows from its seed.</summary>
static class Explore
{
    const char LineEnd = '\t';
    /// <summary>What newcomers press first at each step goes by their seeds, so several in a row are new.</summary>
    const int Alike = 4;
    static readonly string[] all = ["newcomer", "taught", "newcomer", "rich", "new", "late"];

    public static int Run(string who, int seed, int count)
    {
        var failed = 0;
        var broken = Beside.Run(number => ["explore-beside", who, $"{seed + number}", $"{seed + count}"], line =>
        {
            Console.WriteLine(line.Replace(LineEnd, '\n'));
            if (line.StartsWith("==", StringComparison.Ordinal)) failed++;
        });
        Console.WriteLine($"{count} players, {failed} found something wrong.");
        return failed + broken == 0 ? 0 : 1;
    }

    /// <summary>From the first seed on those that no other process plays.</summary>
    public static int Play(string who, int seed, int end)
    {
        for (; seed < end; seed += Beside.Processes)
        {
            var profile = who == "all" ? all[seed / Alike % all.Length] : who;
            if (profile == "newcomer") profile = Explorer.StepOf(seed);
            var explorer = new Explorer(profile, seed).Play();
            if (explorer.Wrong == null) continue;
            var isCertain = explorer.ComesAgain();
            if (isCertain) explorer.Shorten(TimeSpan.FromSeconds(40));
            Console.WriteLine(string.Join(LineEnd, [$"{(isCertain ? "==" : "-- seen once:")} explore {profile} {seed}: {explorer.Wrong.ReplaceLineEndings(" ")}", .. explorer.Way]));
        }
        return 0;
    }
}
