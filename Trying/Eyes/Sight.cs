namespace CopperKettle.Trying;

using Hollix;
using SkiaSharp;

/// <summary>Tells how much of a thing can be seen, from two pictures of the screen: with all of them and without any.</summary>
sealed class Sight
{
    const int Visible = 40, Opaque = 200;
    const float Hidden = 0.05f, Pale = 0.2f;

    readonly SKColor[] with = Picture([]), without;
    /// <summary>By things further in front.</summary>
    readonly bool[] taken;

    public Sight(IEnumerable<SceneObject> things)
    {
        without = Picture([.. things]);
        taken = new bool[with.Length];
    }

    /// <summary>What the eye makes of a thing; Share is the part of it that isn't covered.</summary>
    public readonly record struct Look(bool IsHidden, bool IsPale, float Share);

    /// <summary>Ask for the foremost first.</summary>
    public Look At(SceneObject thing, SKRectI area)
    {
        var (all, there, clear, seen) = (0, 0, 0, 0);
        var part = Place.SeenThrough(thing);
        foreach (var (pixel, color) in Alone(thing, SKRectI.Intersect(area, Place.OfScreen)))
        {
            var isFree = !taken[pixel];
            taken[pixel] |= part.Contains(pixel % Screen.Width, pixel / Screen.Width);
            if (color.Alpha < Opaque) continue;
            all++;
            if (isFree && with[pixel] != without[pixel]) there++;
            // The dark rim of white letters may well be as dark as the ground.
            if (!Differ(color, without[pixel])) continue;
            clear++;
            if (isFree && Differ(with[pixel], without[pixel])) seen++;
        }
        return new Look(all > 0 && there <= all * Hidden, clear < all * Pale, clear == 0 ? 1 : (float)seen / clear);
    }

    static SKColor[] Picture(SceneObject[] without)
    {
        using var picture = new SKBitmap(Pixels.Info(Screen.Width, Screen.Height));
        using var canvas = new SKCanvas(picture);
        Renderer.Draw(canvas, without);
        return picture.Pixels;
    }

    /// <summary>The pixels of the screen that it fills as long as nothing covers it.</summary>
    static IEnumerable<(int Pixel, SKColor Color)> Alone(SceneObject thing, SKRectI area)
    {
        if (area.IsEmpty) yield break;
        using var alone = new SKBitmap(Pixels.Info(area.Width, area.Height));
        using (var canvas = new SKCanvas(alone))
        using (var picture = Renderer.Picture(thing, out _)) canvas.DrawPicture(picture, -area.Left, -area.Top);
        var pixels = alone.Pixels;
        for (var i = 0; i < pixels.Length; i++)
            if (pixels[i].Alpha > 0) yield return ((area.Top + i / area.Width) * Screen.Width + area.Left + i % area.Width, pixels[i]);
    }

    static bool Differ(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) > Visible;
}
