namespace Hollix;

/// <summary>
/// Makes the game's drawings and people ready to be shown. It happens once on a computer, and again for what changed.
/// </summary>
public sealed class SpriteDownload : IContentDownload
{
    /// <summary>What a person's parts come to, more or less.</summary>
    const long FigureBytes = 30_000;

    static List<string> MissingDrawings() => [.. Sprites.Files.Where(file => !Drawing.IsReady(file))];

    static List<(string Person, FigureKind Kind)> MissingPeople() =>
        [.. People.Names.SelectMany(_ => Enum.GetValues<FigureKind>(), (person, kind) => (person, kind)).Where(p => !People.IsReady(p.person, p.kind))];

    public long MissingBytes() => MissingDrawings().Sum(file => new FileInfo(file).Length) + MissingPeople().Count * FigureBytes;

    public void Run(Action<long> progress)
    {
        long done = 0;
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) };
        Parallel.ForEach(MissingDrawings(), cores, file =>
        {
            Drawing.Load(file);
            progress(Interlocked.Add(ref done, new FileInfo(file).Length));
        });
        foreach (var (person, kind) in MissingPeople())
        {
            People.Get(person, kind);
            progress(Interlocked.Add(ref done, FigureBytes));
        }
    }
}
