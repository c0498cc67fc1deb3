namespace Hollix;

using System.Collections.Concurrent;

/// <summary>Pixels that a picture of the screen needs.</summary>
readonly record struct MissingPixels(Artwork Art, int Width, int Height, Look Look)
{
    static readonly ConcurrentDictionary<MissingPixels, Task> underway = [];

    /// <summary>Some are being made from pixels of another size or look, which must be kept meanwhile.</summary>
    public static bool AreUnderway => underway.Values.Any(made => !made.IsCompleted);

    /// <summary>On all cores.</summary>
    public static void Make(IEnumerable<MissingPixels> missing) => Parallel.ForEach(missing, pixels => pixels.Make());

    /// <summary>Nobody waits for them. False when that has failed: whoever makes them again hears why.</summary>
    public bool MakeBeside()
    {
        var making = underway.GetOrAdd(this, pixels => Task.Run(() =>
        {
            pixels.Make();
            // It would keep what nobody shows any more.
            underway.TryRemove(pixels, out _);
        }));
        if (making.IsCompleted) underway.TryRemove(this, out _);
        return !making.IsFaulted;
    }

    void Make() => Art.Get(Width, Height, Look);
}
