namespace Vantora.FloatingButton;

/// <summary>Widths of the unsafe bands along the sides of the screen, in pixels.</summary>
public readonly record struct SafeAreaInsets
{
    public readonly float Left;
    public readonly float Right;
    public readonly float Top;
    public readonly float Bottom;

    public SafeAreaInsets(float left, float top, float right, float bottom)
    {
        Left = left;
        Right = right;
        Top = top;
        Bottom = bottom;
    }

    public static SafeAreaInsets Zero => default;
}
