namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture by name. Its pixels are made for the size it is shown at, so it is sharp on every screen.</summary>
public sealed class Sprite(string name, Artwork art)
{
    readonly List<SpritePixels> made = [];
    Texture? texture;

    public string Name { get; } = name;
    /// <summary>In units of a 1920x1080 screen.</summary>
    public Vector2 Size => art.Size;
    /// <summary>Edges that keep their size when the picture is stretched: left, top, right, bottom.</summary>
    public Vector4 Border => art.Border;
    public bool HasBorder => art.Border != Vector4.Zero;
    /// <summary>Where the content of a frame begins: left, top, right, bottom.</summary>
    public Vector4 Padding => art.Padding;
    /// <summary>The point that is put somewhere, from the upper left; on the map the lower corner of the footprint.</summary>
    public Vector2 Anchor => art.Anchor;
    /// <summary>The anchor as a part of the size, from the lower left.</summary>
    public Vector2 Pivot => new(Anchor.X / Size.X, 1 - Anchor.Y / Size.Y);
    /// <summary>Tiles along x and y.</summary>
    public Vector2 Footprint => art.Footprint;
    public bool TryGetSlot(string slot, out SpriteSlot place) => art.TryGetSlot(slot, out place);
    internal Artwork Art => art;

    /// <summary>Its pixels at normal size, for shaders and changed meshes.</summary>
    public Texture Texture => texture ??= Texture.Of(Name, art.Make((int)MathF.Ceiling(Size.X), (int)MathF.Ceiling(Size.Y)));

    /// <summary>A sprite of some other picture: a downloaded one, or one the program made.</summary>
    public static Sprite Of(Texture texture, Vector4 border = default) =>
        new(texture.Name, new TexturePart(texture, SKRect.Create(texture.Width, texture.Height), border)) { texture = texture };

    /// <summary>The pixels of exactly this size and look, if they were made.</summary>
    internal SKImage? Find(int width, int height, in Look look)
    {
        lock (made)
            foreach (var pixels in made)
                if (pixels.Width == width && pixels.Height == height && pixels.Look == look) return pixels.Use();
        return null;
    }

    internal SKImage Get(int width, int height, in Look look)
    {
        if (Find(width, height, look) is { } image) return image;
        var plain = look == Look.Plain ? null : Get(width, height, Look.Plain);
        var (filter, mirrored) = (look.Filter, look.IsMirrored);
        var pixels = new SpritePixels(this, width, height, look, plain == null ? art.Make(width, height) : Pixels.Paint(width, height, canvas =>
        {
            using var paint = new SKPaint { ColorFilter = filter };
            if (mirrored) canvas.SetMatrix(new SKMatrix(-1, 0, width, 0, 1, 0, 0, 0, 1));
            canvas.DrawImage(plain, 0, 0, SKSamplingOptions.Default, paint);
        }));
        lock (made) made.Add(pixels);
        SpriteMemory.Add(pixels);
        return pixels.Use();
    }

    internal void Forget(SpritePixels pixels)
    {
        lock (made) made.Remove(pixels);
    }

    // ---- what stands still is worth pixels of its own

    /// <summary>Frames in which something has to look the same.</summary>
    const int Still = 3;

    readonly List<Wish> wishes = [];

    record struct Wish(int Width, int Height, Look Look, long Frame, int Count);

    /// <summary>Tells that these pixels are wanted in this frame; true when it was so in the last frames, too.</summary>
    internal bool IsStill(int width, int height, in Look look)
    {
        var frame = Renderer.Frame;
        for (var i = wishes.Count - 1; i >= 0; i--)
        {
            var wish = wishes[i];
            if (wish.Frame < frame - 1) wishes.RemoveAt(i);
            else if (wish.Width == width && wish.Height == height && wish.Look == look)
            {
                if (wish.Frame != frame) wishes[i] = wish = wish with { Frame = frame, Count = wish.Count + 1 };
                return wish.Count >= Still;
            }
        }
        wishes.Add(new Wish(width, height, look, frame, 1));
        return false;
    }

    public override string ToString() => Name;
}
