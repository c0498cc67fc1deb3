namespace CopperKettle.Backend;

using System.IO.Compression;

/// <summary>Long texts made small: a saved game shrinks to a tenth, and so does the writing of it.</summary>
static class Packed
{
    public static byte[] From(ReadOnlySpan<byte> text)
    {
        using var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true)) zlib.Write(text);
        return packed.ToArray();
    }

    public static string Text(Stream packed)
    {
        using var text = new StreamReader(new ZLibStream(packed, CompressionMode.Decompress));
        return text.ReadToEnd();
    }
}
