namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A figure that many can show: its bones, and its pieces as pictures for each size it is shown at.</summary>
public sealed class FigureModel
{
    /// <summary>A piece cut to what is seen of it; the place counts in the drawing's units.</summary>
    internal readonly record struct Picture(SKImage Image, SKRect Place);

    readonly FigurePiece[] pieces;
    readonly Dictionary<int, Picture?[]> made = [];

    internal FigureModel(string name, string text)
    {
        Name = name;
        (var bones, pieces, Size) = FigureParts.Read(text, name);
        Bones = bones;
    }

    public string Name { get; }
    public Vector2 Size { get; }
    public IReadOnlyList<Bone> Bones { get; }

    public int BoneIndex(string name)
    {
        for (var i = 0; i < Bones.Count; i++)
            if (Bones[i].Name == name) return i;
        return -1;
    }

    internal IReadOnlyList<FigurePiece> Pieces => pieces;

    /// <summary>All pieces for so many pixels a unit, rounded up in steps.</summary>
    internal Picture?[] At(float scale)
    {
        var step = Math.Clamp((int)MathF.Ceiling(MathF.Log2(Math.Max(scale, 0.05f)) * 3 - 0.01f), -12, 9);
        lock (made)
        {
            if (made.TryGetValue(step, out var pictures)) return pictures;
            var exact = MathF.Pow(2, step / 3f);
            pictures = new Picture?[pieces.Length];
            Parallel.For(0, pieces.Length, i => pictures[i] = Make(pieces[i].Drawing, exact));
            return made[step] = pictures;
        }
    }

    static Picture? Make(Drawing drawing, float scale)
    {
        var (width, height) = ((int)MathF.Ceiling(drawing.Size.X * scale), (int)MathF.Ceiling(drawing.Size.Y * scale));
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(scale);
            canvas.DrawPicture(drawing.Picture);
        }
        if (Seen(bitmap) is not { } seen) return null;
        using var all = SKImage.FromBitmap(bitmap);
        var image = all.Subset(seen).ToRasterImage(true);
        return new Picture(image, new SKRect(seen.Left / scale, seen.Top / scale, seen.Right / scale, seen.Bottom / scale));
    }

    /// <summary>The part that isn't empty, with a pixel around for smooth edges.</summary>
    static SKRectI? Seen(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        int left = bitmap.Width, top = bitmap.Height, right = -1, bottom = -1;
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.Slice(y * bitmap.RowBytes, bitmap.Width * 4));
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u)));
            (top, bottom) = (Math.Min(top, y), y);
        }
        if (right < 0) return null;
        return new SKRectI(Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(bitmap.Width, right + 2), Math.Min(bitmap.Height, bottom + 2));
    }
}
