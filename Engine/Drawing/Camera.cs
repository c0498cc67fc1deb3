namespace Hollix;

using System.Numerics;

/// <summary>Looks at the map from the front, without perspective.</summary>
public sealed class Camera : Component
{
    [Authored] float size = 5.97f;

    /// <summary>Half of the height that fits on the screen, in world units.</summary>
    public float Size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            Engine.Touch();
        }
    }

    public Color Background = Night;
    /// <summary>Behind everything, where there is nothing else.</summary>
    public static readonly Color Night = new(0.16f, 0.12f, 0.23f);

    public static Camera? Main { get; private set; }

    public float Aspect => (float)Screen.Width / Screen.Height;
    /// <summary>World units a pixel.</summary>
    public float PixelRatio => 2 * Size / Screen.Height;

    public Vector2 WorldToScreen(Vector3 point)
    {
        var at = Transform.Position;
        return new Vector2(point.X - at.X, point.Y - at.Y) / PixelRatio + Screen.Size / 2;
    }

    public Vector3 ScreenToWorld(Vector2 pixel)
    {
        var at = Transform.Position;
        var offset = (pixel - Screen.Size / 2) * PixelRatio;
        return new Vector3(at.X + offset.X, at.Y + offset.Y, 0);
    }

    protected override void WhenEnabled() => Main = this;

    protected override void WhenDisabled()
    {
        if (Main == this) Main = null;
    }
}
