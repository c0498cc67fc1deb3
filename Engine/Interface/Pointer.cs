namespace Hollix;

using System.Numerics;

/// <summary>Takes what the window reports, or a test does, and hands it to the object under it.</summary>
public static class Pointer
{
    public static void Move(Vector2 position, int finger = 0) { }
    public static void Press(Vector2 position, int finger = 0) { }
    public static void Release(Vector2 position, int finger = 0) { }
    public static void Scroll(Vector2 position, Vector2 wheel) { }

    /// <summary>Hands over what was reported since the last frame.</summary>
    internal static void Step() { }
    internal static void Reset() { }
}
