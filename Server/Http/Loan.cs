namespace CopperKettle.Backend;

using System.Buffers;

/// <summary>Bytes borrowed for one request. Saved games are large, and the game's frames share this memory with us.</summary>
sealed class Loan : IDisposable
{
    byte[] bytes = ArrayPool<byte>.Shared.Rent(4096);

    public int Length { get; set; }

    public Span<byte> Filled => bytes.AsSpan(0, Length);

    public void Add(in ReadOnlySequence<byte> more)
    {
        var size = Length + (int)more.Length;
        if (size > bytes.Length)
        {
            var larger = ArrayPool<byte>.Shared.Rent(Math.Max(size, bytes.Length * 2));
            Filled.CopyTo(larger);
            ArrayPool<byte>.Shared.Return(bytes);
            bytes = larger;
        }
        more.CopyTo(bytes.AsSpan(Length));
        Length = size;
    }

    public void Dispose()
    {
        ArrayPool<byte>.Shared.Return(bytes);
        bytes = [];
        Length = 0;
    }
}
