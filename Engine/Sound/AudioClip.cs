namespace Hollix;

using System.Buffers.Binary;

/// <summary>A sound by name. It is decoded when it is first heard, beside the main thread.</summary>
public sealed class AudioClip
{
    readonly string file;
    readonly Lock gate = new();
    Samples? kept;
    WeakReference<Samples>? heard;

    internal AudioClip(string name, string file)
    {
        (Name, this.file) = (name, file);
        using var stream = File.OpenRead(file);
        (Rate, Frames, Channels) = ReadLength(stream);
    }

    public string Name { get; }
    /// <summary>Seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>What is longer is music: it is forgotten when nobody plays it any more.</summary>
    internal bool IsShort => Length <= 5;
    internal int Rate { get; }
    internal int Frames { get; }
    internal int Channels { get; }

    /// <summary>The beginning is there at once or soon, the rest long before it is needed.</summary>
    internal Samples Open()
    {
        lock (gate)
        {
            if (kept != null) return kept;
            if (heard != null && heard.TryGetTarget(out var known)) return known;
            var samples = new Samples(this, file);
            if (IsShort) kept = samples;
            else heard = new WeakReference<Samples>(samples);
            return samples;
        }
    }

    /// <summary>The first page names rate and channels, the last one counts the samples.</summary>
    static (int Rate, int Frames, int Channels) ReadLength(FileStream stream)
    {
        Span<byte> head = stackalloc byte[64];
        stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        var start = head.IndexOf("\u0001vorbis"u8);
        var tail = new byte[Math.Min(stream.Length, 64 * 1024)];
        stream.Position = stream.Length - tail.Length;
        stream.ReadExactly(tail);
        var page = tail.AsSpan().LastIndexOf("OggS"u8);
        if (start < 0 || start + 16 > head.Length || page < 0 || page + 14 > tail.Length)
            throw new InvalidDataException($"{stream.Name} is no Ogg Vorbis file.");
        return (BinaryPrimitives.ReadInt32LittleEndian(head[(start + 12)..]),
            (int)BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(page + 6)), head[start + 11]);
    }

    public override string ToString() => Name;
}
