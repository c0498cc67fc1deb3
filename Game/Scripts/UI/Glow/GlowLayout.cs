namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>
/// The shape that glows, in the units of its mesh. Each axis has four knots, for the fixed edges of a frame; a plain picture has
/// the last three in one place. Two layouts are equal when the same blurred picture serves both: where they lie doesn't count.
/// </summary>
public struct GlowLayout : IEquatable<GlowLayout>
{
    const float Same = 9.99999944e-11f;

    public Vector2 RectMin, RectSize;
    /// <summary>The two inner knots of x and of y, from the lower left corner.</summary>
    public Vector4 InnerKnots;
    /// <summary>Where in the texture the knots are.</summary>
    public Vector4 UKnots, VKnots;
    public float Extent;
    public int TextureId;
    public Texture? Texture;

    public readonly bool Equals(GlowLayout other) =>
        Vector2.DistanceSquared(RectSize, other.RectSize) < Same && AreEqual(InnerKnots, other.InnerKnots) && AreEqual(UKnots, other.UKnots)
        && AreEqual(VKnots, other.VKnots) && AreClose(Extent, other.Extent) && TextureId == other.TextureId;

    static bool AreEqual(Vector4 a, Vector4 b) => Vector4.DistanceSquared(a, b) < Same;

    public static bool AreClose(float a, float b) =>
        MathF.Abs(a - b) < Math.Max(1e-6f * Math.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    public override readonly bool Equals(object? other) => other is GlowLayout layout && Equals(layout);
    public override readonly int GetHashCode() => HashCode.Combine(RectSize, InnerKnots, UKnots, VKnots, Extent, TextureId);
}
