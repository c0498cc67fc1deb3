namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A place in a picture that the game fills: its middle, seen from the picture's anchor with y up, and its size.</summary>
public readonly record struct SpriteSlot(Vector2 Middle, Vector2 Size);

/// <summary>What a sprite shows, before there are pixels. Everything is in the picture's own units.</summary>
public abstract class Artwork
{
    public Vector2 Size { get; protected init; }
    /// <summary>Edges that keep their size when the picture is stretched: left, top, right, bottom.</summary>
    public Vector4 Border { get; protected init; }
    /// <summary>Where the content of a frame begins: left, top, right, bottom.</summary>
    public Vector4 Padding { get; protected init; }
    /// <summary>The point that is put somewhere, from the upper left; on the map the lower corner of the footprint.</summary>
    public Vector2 Anchor { get; protected init; }
    /// <summary>Tiles along x and y.</summary>
    public Vector2 Footprint { get; protected init; }

    public virtual bool TryGetSlot(string name, out SpriteSlot slot)
    {
        slot = default;
        return false;
    }

    /// <summary>Draws it into (0, 0) to <see cref="Size"/>. Called from any thread.</summary>
    internal abstract void Paint(SKCanvas canvas);

    internal SKImage Make(int width, int height) => Pixels.Paint(width, height, canvas =>
    {
        canvas.Scale(width / Size.X, height / Size.Y);
        Paint(canvas);
    });
}

/// <summary>A part of a picture made of pixels.</summary>
sealed class TexturePart : Artwork
{
    readonly Texture texture;
    readonly SKRect part;

    /// <param name="place">In pixels of the texture, from the upper left.</param>
    public TexturePart(Texture texture, SKRect place, Vector4 border = default, Vector2? anchor = null, float pixelsPerUnit = 1)
    {
        (this.texture, part) = (texture, place);
        Size = new Vector2(place.Width, place.Height) / pixelsPerUnit;
        Border = border / pixelsPerUnit;
        Anchor = anchor / pixelsPerUnit ?? Size / 2;
    }

    internal override void Paint(SKCanvas canvas)
    {
        if (texture.Image is { } image) canvas.DrawImage(image, part, SKRect.Create(Size.X, Size.Y), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
