namespace Hollix;

/// <summary>
/// Makes the game's drawings ready to be shown. It happens once on a computer, and again for drawings that changed.
/// </summary>
public sealed class SpriteDownload : IContentDownload
{
    List<string> Missing() => [.. Sprites.Files.Where(file => !Drawing.IsReady(file))];

    public long MissingBytes() => Missing().Sum(file => new FileInfo(file).Length);

    public void Run(Action<long> progress)
    {
        long done = 0;
        Parallel.ForEach(Missing(), new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) }, file =>
        {
            Drawing.Load(file);
            progress(Interlocked.Add(ref done, new FileInfo(file).Length));
        });
    }
}
