namespace CopperKettle.Backend;

using System.Text.Json;

/// <summary>Tells the line of a place in a file, for places that only move forward.</summary>
ref struct SourceLines(ReadOnlySpan<byte> source)
{
    public static readonly JsonReaderOptions Readable = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    readonly ReadOnlySpan<byte> source = source;
    int line = 1;
    int counted;

    public int At(long place)
    {
        line += source[counted..(int)place].Count((byte)'\n');
        counted = (int)place;
        return line;
    }

    public static ReadOnlySpan<byte> Read(string file)
    {
        ReadOnlySpan<byte> bytes = File.ReadAllBytes(file);
        // Some editors put a mark in front.
        return bytes.StartsWith("\uFEFF"u8) ? bytes[3..] : bytes;
    }
}
