namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Light or shade that lies on the floor around the object's place, fading from its own colour to that of its edge.</summary>
public sealed class MapLight : Graphic
{
    [Authored] float radius = 1;
    [Authored] Color edge = Color.Clear;

    /// <summary>In tiles.</summary>
    public float Radius { get => radius; set => Set(ref radius, value); }
    /// <summary>The colour at the radius; unless it is clear, everything beyond has it too.</summary>
    public Color Edge { get => edge; set => Set(ref edge, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    protected internal override void Draw(Painter painter)
    {
        painter.StandUpright(Transform.LocalToRoot.GetDeterminant());
        // A circle on the tilted floor is seen half as high as wide.
        var flat = SKMatrix.CreateScale(radius, radius / 2);
        using var fading = SKShader.CreateRadialGradient(
            SKPoint.Empty, 1, [painter.Faded(Color), painter.Faded(edge.A > 0 ? edge : Color.WithAlpha(0))], null, SKShaderTileMode.Clamp, flat);
        using var paint = new SKPaint { Shader = fading, IsDither = true };
        if (edge.A > 0) painter.Canvas.DrawPaint(paint);
        else painter.Canvas.DrawOval(0, 0, radius, radius / 2, paint);
    }

    public override bool Hit(Vector2 local) => false;
}
