namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A part of a picture made of pixels.</summary>
sealed class TexturePart : Artwork
{
    readonly Texture texture;
    readonly SKRect part;

    /// <param name="part">In pixels of the texture, from the upper left.</param>
    public TexturePart(Texture texture, SKRect part, Vector4 border = default)
    {
        (this.texture, this.part) = (texture, part);
        Size = new Vector2(part.Width, part.Height);
        Border = border;
        Anchor = Size / 2;
    }

    /// <summary>A whole texture is there from the start.</summary>
    internal override SKImage? Largest => part == SKRect.Create(texture.Width, texture.Height) ? texture.Image : base.Largest;

    internal override SKImage Make(int width, int height) => Pixels.Paint(width, height, canvas =>
    {
        // Smaller ones are averaged over all their pixels.
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, width < part.Width ? SKMipmapMode.Linear : SKMipmapMode.None);
        if (texture.Image is { } image) canvas.DrawImage(image, part, SKRect.Create(width, height), smooth);
    });
}
