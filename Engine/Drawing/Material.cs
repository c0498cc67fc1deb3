namespace Hollix;

using SkiaSharp;

/// <summary>A named way of painting.</summary>
public class Material(string name)
{
    public string Name { get; } = name;
    internal SKColorFilter? Filter { get; init; }

    /// <summary>Everything in shades of grey: locked and sold-out things.</summary>
    public static readonly Material Grey = new("UiGrayscale")
    {
        Filter = SKColorFilter.CreateColorMatrix(
            [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0]),
    };
}
