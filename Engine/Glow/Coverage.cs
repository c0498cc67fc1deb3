namespace Hollix;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>The opacity of a texture, to be looked up in memory.</summary>
sealed class Coverage
{
    readonly int width, height;
    readonly float[] values;

    public Coverage(Texture texture)
    {
        (width, height) = (texture.Width, texture.Height);
        values = new float[width * height];
        if (texture.Image is not { } image) return;
        // Only a blurred shape is graded more finely.
        if (image.ColorType == SKColorType.AlphaF16)
        {
            var read = Read<Half>(image, SKColorType.AlphaF16);
            for (var i = 0; i < values.Length; i++) values[i] = (float)read[i];
        }
        else
        {
            var read = Read<byte>(image, SKColorType.Alpha8);
            for (var i = 0; i < values.Length; i++) values[i] = read[i] * (1 / 255f);
        }
    }

    static T[] Read<T>(SKImage image, SKColorType type) where T : unmanaged
    {
        var read = new T[image.Width * image.Height];
        var info = new SKImageInfo(image.Width, image.Height, type, SKAlphaType.Premul);
        var pinned = GCHandle.Alloc(read, GCHandleType.Pinned);
        image.ReadPixels(info, pinned.AddrOfPinnedObject(), info.RowBytes, 0, 0);
        pinned.Free();
        return read;
    }

    /// <param name="u">Texture coordinates, from the lower left corner.</param>
    public float At(float u, float v)
    {
        var (x, y) = (Math.Clamp(u * width - 0.5f, 0, width - 1), Math.Clamp((1 - v) * height - 0.5f, 0, height - 1));
        var (left, top) = ((int)x, (int)y);
        var (right, below) = (Math.Min(left + 1, width - 1), Math.Min(top + 1, height - 1));
        var above = float.Lerp(values[top * width + left], values[top * width + right], x - left);
        return float.Lerp(above, float.Lerp(values[below * width + left], values[below * width + right], x - left), y - top);
    }

    /// <summary>Where the texture is looked up for a place along an axis of a shape: it is bent at two inner lines.</summary>
    public static float Coordinate(float at, float firstBend, float secondBend, float end, System.Numerics.Vector4 coords)
    {
        if (at < firstBend) return float.Lerp(coords.X, coords.Y, at / firstBend);
        if (at < secondBend) return float.Lerp(coords.Y, coords.Z, (at - firstBend) / (secondBend - firstBend));
        return float.Lerp(coords.Z, coords.W, (at - secondBend) / Math.Max(end - secondBend, 0.0001f));
    }
}
