namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture by name. Its pixels are made for the size it is shown at, so it is sharp on every screen.</summary>
public sealed class Sprite(string name, Artwork art)
{
    Texture? texture;

    public string Name { get; } = name;
    internal Artwork Art => art;
    /// <summary>In units of a 1920x1080 screen.</summary>
    public Vector2 Size => art.Size;
    /// <summary>Edges that keep their size when the picture is stretched: left, top, right, bottom.</summary>
    public Vector4 Border => art.Border;
    public bool HasBorder => art.Border != Vector4.Zero;
    /// <summary>The point that is put somewhere, from the upper left; on the map the lower corner of the footprint.</summary>
    public Vector2 Anchor => art.Anchor;
    /// <summary>Tiles along x and y.</summary>
    public Vector2 Footprint => art.Footprint;
    /// <summary>A place that the game fills, like the first hook of a rack.</summary>
    public bool TryGetSlot(string slot, out SpriteSlot place) => art.TryGetSlot(slot, out place);

    /// <summary>Its pixels for shaders and changed meshes; small pictures are often shown larger than they were drawn.</summary>
    public Texture Texture => texture ??= Texture.Of(Name, art.Make((int)MathF.Ceiling(Size.X * TextureScale), (int)MathF.Ceiling(Size.Y * TextureScale)));

    float TextureScale => Math.Clamp(256 / Math.Max(Size.X, Size.Y), 1, 4);

    /// <summary>Makes the pixels for this size in the interface, so that showing it costs nothing. From any thread.</summary>
    public void Prepare(Vector2 size) => art.Get((int)MathF.Round(size.X * ScreenCanvas.Scale), (int)MathF.Round(size.Y * ScreenCanvas.Scale), Look.Plain);

    /// <summary>Begins to make the pixels for a look from close by, and doesn't wait for them.</summary>
    public void PrepareClose()
    {
        var (width, height) = Painter.Roughly(art, float.MaxValue);
        new MissingPixels(art, width, height, Look.Plain).MakeBeside();
    }

    /// <summary>So many pixels of its own, for use outside the game's screen. The caller disposes them.</summary>
    public SKImage Picture(int width, int height) => art.Make(width, height);

    /// <summary>A sprite of some other picture that stays as it is: a downloaded one, or one the program made. <see cref="RawImage"/> shows one that changes.</summary>
    public static Sprite Of(Texture texture, Vector4 border = default) =>
        new(texture.Name, new TexturePart(texture, SKRect.Create(texture.Width, texture.Height), border)) { texture = texture };

    public override string ToString() => Name;
}
