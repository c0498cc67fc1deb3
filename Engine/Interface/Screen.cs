namespace Hollix;

using System.Numerics;

/// <summary>The picture area of the window in pixels; origin lower left, y up.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;
    public static Vector2 Size => new(Width, Height);
    /// <summary>Pixels for one point of the desktop: 2 on a high-density screen.</summary>
    public static float Density { get; private set; } = 1;

    public static event Action? Resized;

    public static void Resize(int width, int height, float density = 1)
    {
        if (width <= 0 || height <= 0 || (width == Width && height == Height && density == Density)) return;
        (Width, Height, Density) = (width, height, density);
        Resized?.Invoke();
        Engine.Invalidate();
    }

    internal static void Reset() => Resized = null;
}
