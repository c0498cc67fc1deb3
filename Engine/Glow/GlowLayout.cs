namespace Hollix;

using System.Numerics;

/// <summary>
/// The shape that glows, in the units of the mesh that shows it. Equal ones have the same blurred shape: where it lies doesn't matter.
/// </summary>
public struct GlowLayout : IEquatable<GlowLayout>
{
    const float SameLength = 9.99999944e-11f;

    /// <summary>The lower left corner.</summary>
    public Vector2 RectMin, RectSize;
    /// <summary>x1, x2, y1, y2: where the texture is bent inside the rectangle, as at the edges of a frame.</summary>
    public Vector4 InnerKnots;
    /// <summary>Texture coordinates at the left edge, both inner knots and the right edge; then the same upwards.</summary>
    public Vector4 UKnots, VKnots;
    public float Extent;
    public int TextureId;
    public Texture? Texture;

    public readonly bool Equals(GlowLayout other) =>
        Vector2.DistanceSquared(RectSize, other.RectSize) < SameLength
        && AreSame(InnerKnots, other.InnerKnots) && AreSame(UKnots, other.UKnots) && AreSame(VKnots, other.VKnots)
        && AreSame(Extent, other.Extent) && TextureId == other.TextureId;

    static bool AreSame(Vector4 a, Vector4 b) => Vector4.DistanceSquared(a, b) < SameLength;

    internal static bool AreSame(float a, float b) =>
        MathF.Abs(a - b) < Math.Max(1e-6f * Math.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    public override readonly bool Equals(object? other) => other is GlowLayout layout && Equals(layout);
    public override readonly int GetHashCode() => HashCode.Combine(RectSize, InnerKnots, UKnots, VKnots, Extent, TextureId);
}
