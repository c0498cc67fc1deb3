namespace CopperKettle.Workbench;

static class Names
{
    /// <summary>Ends the program at a name that nothing has: it would look at nothing and find it sound.</summary>
    public static void Know(IEnumerable<string> wanted, Func<string, bool> isKnown)
    {
        if (wanted.FirstOrDefault(name => !isKnown(name)) is not { } unknown) return;
        Console.WriteLine($"There is no '{unknown}'.");
        Environment.Exit(2);
    }
}
