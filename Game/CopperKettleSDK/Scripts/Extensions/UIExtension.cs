namespace NSCopperKettle;

using System.Numerics;

public static class UIExtension
{
    /// <summary>How wide and high a rectangle is in the world.</summary>
    public static Vector2 GetWorldSize(this RectTransform rect)
    {
        var size = rect.ToWorld(new Vector3(rect.Max, 0)) - rect.ToWorld(new Vector3(rect.Min, 0));
        return Vector2.Abs(new Vector2(size.X, size.Y));
    }

    /// <summary>The same in pixels.</summary>
    public static Vector2 GetScreenSize(this RectTransform rect) => rect.GetWorldSize() / (Camera.Main?.PixelRatio ?? 1);
}
