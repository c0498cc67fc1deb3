namespace Hollix;

using NVorbis;

/// <summary>The decoded sound of a clip. A background thread fills it from the front while it is already heard.</summary>
sealed class Samples
{
    readonly short[] data;
    volatile int ready;

    public Samples(AudioClip clip, string file)
    {
        (Channels, Frames) = (clip.Channels, clip.Frames);
        data = new short[Frames * Channels];
        Decoding = Task.Run(() => Decode(file));
    }

    public Task Decoding { get; }
    public int Channels { get; }
    public int Frames { get; }
    /// <summary>Frames that can be heard already.</summary>
    public int Ready => ready;
    public ReadOnlySpan<short> Data => data;

    void Decode(string file)
    {
        try
        {
            using var reader = new VorbisReader(file);
            var block = new float[4096 * Channels];
            for (int at = 0, read; at < data.Length && (read = reader.ReadSamples(block, 0, Math.Min(block.Length, data.Length - at))) > 0; at += read)
            {
                for (var i = 0; i < read; i++) data[at + i] = (short)(Math.Clamp(block[i], -1, 1) * short.MaxValue);
                ready = (at + read) / Channels;
            }
        }
        catch (Exception error)
        {
            MainThread.Post(() => Log.Exception($"[Sound] {file} can't be decoded", error));
        }
        // What could not be read is silence.
        ready = Frames;
    }
}
