namespace CopperKettle.Workbench;

using System.Buffers.Binary;
using System.Text;
using CopperKettle.Hosting;
using Hollix;
using SkiaSharp;

/// <summary>The program's icon in the three forms that systems want, drawn from the one that its window has.</summary>
static class Icons
{
    public static void Write(string folder)
    {
        Sprites.Index(GameHost.ContentFolder);
        var icon = Sprites.Find("app-icon")!;
        var pictures = new[] { 16, 32, 48, 64, 128, 256, 512, 1024 }.ToDictionary(size => size, size =>
        {
            using var picture = icon.Picture(size, size);
            return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        });
        File.WriteAllBytes(Path.Combine(folder, "icon.png"), pictures[256]);
        File.WriteAllBytes(Path.Combine(folder, "icon.ico"), Ico([16, 32, 48, 64, 128, 256], pictures));
        File.WriteAllBytes(Path.Combine(folder, "icon.icns"), Icns([("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)], pictures));
    }

    static byte[] Ico(int[] sizes, Dictionary<int, byte[]> pictures)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0, (byte)sizes.Length, 0]);
        var at = 6 + 16 * sizes.Length;
        foreach (var size in sizes)
        {
            // 256 is written as 0.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(pictures[size].Length);
            writer.Write(at);
            at += pictures[size].Length;
        }
        foreach (var size in sizes) writer.Write(pictures[size]);
        return file.ToArray();
    }

    static byte[] Icns((string Kind, int Size)[] parts, Dictionary<int, byte[]> pictures)
    {
        using var file = new MemoryStream();
        Part("icns", parts.Sum(part => 8 + pictures[part.Size].Length));
        foreach (var (kind, size) in parts)
        {
            Part(kind, pictures[size].Length);
            file.Write(pictures[size]);
        }
        return file.ToArray();

        void Part(string kind, int length)
        {
            file.Write(Encoding.ASCII.GetBytes(kind));
            Span<byte> number = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(number, length + 8);
            file.Write(number);
        }
    }
}
