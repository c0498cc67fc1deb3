namespace Hollix;

/// <summary>
/// Makes the game's drawings ready to be shown. It happens once on a computer, and again for what changed.
/// </summary>
public sealed class SpriteDownload : IContentDownload
{
    static List<string> MissingDrawings() => [.. Sprites.Files.Where(file => !Drawing.IsReady(file))];

    public long MissingBytes() => MissingDrawings().Sum(file => new FileInfo(file).Length);

    public void Run(Action<long> progress)
    {
        long done = 0;
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) };
        Parallel.ForEach(MissingDrawings(), cores, file =>
        {
            Drawing.Load(file);
            progress(Interlocked.Add(ref done, new FileInfo(file).Length));
        });
    }

    public void Clear() => DrawingCache.Forget("*");
}
