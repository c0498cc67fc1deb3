namespace Hollix;

using SkiaSharp;

/// <summary>A picture made of another one, with its size and marks.</summary>
abstract class DerivedArt : Artwork
{
    protected DerivedArt(Artwork of) : base(of) => Of = of;

    protected Artwork Of { get; }

    public override bool TryGetSlot(string name, out SpriteSlot slot) => Of.TryGetSlot(name, out slot);
}

/// <summary>A picture filled with one colour.</summary>
sealed class Silhouette(Artwork of, SKColor color) : DerivedArt(of)
{
    internal override SKImage Make(int width, int height) => Pixels.Paint(width, height, canvas =>
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn) };
        using var image = Of.Make(width, height);
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
    });
}

/// <summary>A line around a picture, in its rectangle; white, so that it takes any colour.</summary>
sealed class OutlineArt(Artwork of, float thickness) : DerivedArt(of)
{
    const int Directions = 24;

    internal override SKImage Make(int width, int height) => Pixels.Paint(width, height, canvas =>
    {
        using var image = Of.Make(width, height);
        using var white = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) };
        using var hole = new SKPaint { BlendMode = SKBlendMode.DstOut };
        var reach = thickness * width / Size.X;
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            canvas.DrawImage(image, cos * reach, sin * reach, new SKSamplingOptions(SKFilterMode.Linear), white);
        }
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, hole);
    });
}

/// <summary>Pictures over one another. The first one gives size and marks, and the shape that cuts off the others when they lie inside.</summary>
sealed class LayeredArt(IReadOnlyList<(Artwork Art, SKRect Place)> layers, bool isInside) : DerivedArt(layers[0].Art)
{
    internal override SKImage Make(int width, int height) => Pixels.Paint(width, height, canvas =>
    {
        var scale = width / Size.X;
        using var paint = new SKPaint();
        foreach (var (art, place) in layers)
        {
            using var image = art.Make(Math.Max(1, (int)MathF.Round(place.Width * scale)), Math.Max(1, (int)MathF.Round(place.Height * scale)));
            canvas.DrawImage(image, MathF.Round(place.Left * scale), MathF.Round(place.Top * scale), SKSamplingOptions.Default, paint);
            if (isInside) paint.BlendMode = SKBlendMode.SrcATop;
        }
    });
}
