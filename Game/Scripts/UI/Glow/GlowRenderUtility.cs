/*
 * Makes the blurred picture of a shape and the rectangles that show it. Bake sizes the target to
 * the softness of the glow, draws the shape into it and blurs it along one axis after the other.
 * AddQuad builds rectangles whose corners come from CreateGlowVertex, which places them in that
 * same picture, so both must be given the same layout. The bake material is kept between calls and
 * shared by all bakes.
 */
namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>A corner of a glow's rectangle.</summary>
public record struct GlowVertex(Vector3 Position, Vector4 Uv0, Vector4 Tangent);

/// <summary>What all glows share: the blurred picture of a shape, and how their rectangles are told to the shader.</summary>
public static class GlowRenderUtility
{
    public const string GlowShaderName = "UI/Glow", BakeShaderResourceName = "UI-GlowBake", GlowTextureName = "Glow Baked Texture";
    /// <summary>What a rectangle shows, in the last part of its tangent.</summary>
    public const float ModeSprite = 0, ModeOuter = 1, ModeInner = 2, ModeShine = 3;
    /// <summary>
    /// Four, so that the knots of one axis fill a Vector4.
    /// </summary>
    public const int KnotsPerAxis = 4;
    const float PositionTolerance = 0.0001f, SigmaDivisor = 2.5f, TargetSigmaTexels = 4, BlurStepsPerSigma = 4, SupersampleOffsetTexels = 0.25f;
    const int BakeShapePass = 0, BakeBlurPass = 1, MaxBakeResolution = 512, MinBakeResolution = 4;

    static Material? bakeMaterial;
    /// <summary>
    /// Keeps a missing shader from being logged again at each bake.
    /// </summary>
    static bool bakeShaderMissingReported;

    public static bool IsGlowMaterial(Material? material) => material?.Shader?.Name == GlowShaderName;

    /// <summary>Only how much of the shape is there, finely graded.</summary>
    public static OffscreenTarget CreateGlowTexture() => new(GlowTextureName, MinBakeResolution, MinBakeResolution, shapeOnly: true);

    static Material? GetBakeMaterial()
    {
        if (Shader.Find(BakeShaderResourceName) is not { } shader)
        {
            if (!bakeShaderMissingReported) Log.Error("Glow: bake shader 'Resources/UI-GlowBake' not found.");
            bakeShaderMissingReported = true;
            return null;
        }
        // The material is made at the first bake and again only if another shader is found.
        if (bakeMaterial?.Shader != shader) bakeMaterial = new Material(BakeShaderResourceName, shader);
        return bakeMaterial;
    }

    /// <summary>
    /// Draws the blurred shape, as large as its glow reaches. The softer the glow, the smaller the picture. False when there is
    /// nothing to draw.
    /// </summary>
    public static bool Bake(OffscreenTarget? target, in GlowLayout layout, float maxTexelsPerUnit)
    {
        // All checks come before the target is touched, so after false it still has its old size
        // and content.
        if (GetBakeMaterial() is not { } material || target == null || layout.Texture == null || layout.RectSize.X <= 0 || layout.RectSize.Y <= 0) return false;
        // An extent of 20 gives a sigma of 8. The lower limit keeps a glow without extent from
        // dividing by zero below.
        var sigma = Math.Max(layout.Extent / SigmaDivisor, PositionTolerance);
        var area = layout.RectSize + new Vector2(2 * layout.Extent);
        // The blur needs only four texels per sigma. With sigma 8 that is 0.5 texels per unit, so
        // a shape of 200 by 100 with extent 20 covers 240 by 140 units and gets 120 by 70 texels.
        // The other limits keep large shapes within 512.
        var texels = Math.Min(Math.Min(maxTexelsPerUnit, TargetSigmaTexels / sigma), Math.Min(MaxBakeResolution / area.X, MaxBakeResolution / area.Y));
        target.Resize(Texels(area.X), Texels(area.Y));

        material.Set("_GlowRect", new Vector4(layout.RectSize, layout.Extent, 0));
        material.Set("_InnerKnots", layout.InnerKnots);
        material.Set("_UKnots", layout.UKnots);
        material.Set("_VKnots", layout.VKnots);
        // A quarter of a texel, in units of the shape. It reads the target's size, so the resize
        // must come first.
        material.Set("_SupersampleOffset", new Vector4(SupersampleOffsetTexels * area / target.Size, 0, 0));
        target.Take(layout.Texture, material, BakeShapePass);
        // The blur goes sideways into this second picture and then upwards back into the target,
        // because a pass can't well read the picture it is writing. It is let go when the method
        // ends.
        using var half = new OffscreenTarget(GlowTextureName, target.Width, target.Height, shapeOnly: true);
        // A quarter of sigma as a part of the picture's width, here 2 of 240 units. Both blur
        // passes read this one property, so it must be set anew before each.
        material.Set("_BlurStep", new Vector4(sigma / BlurStepsPerSigma / area.X, 0, 0, 0));
        half.Take(target, material, BakeBlurPass);
        material.Set("_BlurStep", new Vector4(0, sigma / BlurStepsPerSigma / area.Y, 0, 0));
        target.Take(half, material, BakeBlurPass);
        return true;

        // The small amount taken off keeps a rounding error from adding a texel: 120.00005 stays
        // 120.
        int Texels(float length) => Math.Clamp((int)MathF.Ceiling(length * texels - PositionTolerance), MinBakeResolution, MaxBakeResolution);
    }

    public static (Vector2 Min, Vector2 Max) GetQuadBounds(in GlowLayout layout, float geometryExtent) =>
        (layout.RectMin - new Vector2(geometryExtent), layout.RectMin + layout.RectSize + new Vector2(geometryExtent));

    /// <summary>The tangent says where in the blurred picture the corner is, and what the rectangle shows.</summary>
    public static GlowVertex CreateGlowVertex(in GlowLayout layout, float x, float y, float depth, float mode)
    {
        // The picture reaches past the shape by the extent, so the shape's lower left corner isn't
        // at 0: with extent 20 and a width of 200 it is at 20 / 240, about 0.083.
        var inPicture = (new Vector2(x, y) - layout.RectMin + new Vector2(layout.Extent))
            / Vector2.Max(layout.RectSize + new Vector2(2 * layout.Extent), new Vector2(PositionTolerance));
        return new GlowVertex(
            new Vector3(x, y, depth), new Vector4(x - layout.RectMin.X, y - layout.RectMin.Y, layout.RectSize.X, layout.RectSize.Y),
            new Vector4(inPicture, 0, mode));
    }

    /// <summary>A rectangle of a glow as two triangles.</summary>
    public static void AddQuad(List<UiVertex> triangles, in GlowLayout layout, float geometryExtent, float depth, float mode, float alpha)
    {
        var (min, max) = GetQuadBounds(layout, geometryExtent);
        var (a, b) = (Corner(layout, min.X, min.Y), Corner(layout, min.X, max.Y));
        var (c, d) = (Corner(layout, max.X, max.Y), Corner(layout, max.X, min.Y));
        // Both triangles share the diagonal from a to c and turn the same way round.
        triangles.AddRange([a, b, c, c, d, a]);

        UiVertex Corner(in GlowLayout layout, float x, float y)
        {
            var corner = CreateGlowVertex(layout, x, y, depth, mode);
            // The knots are the same at all four corners, so they stay constant across the
            // rectangle.
            return new UiVertex
            {
                Position = corner.Position, Normal = UiVertex.DefaultNormal, Color = Color.White.WithAlpha(alpha), Tangent = corner.Tangent,
                Uv0 = corner.Uv0, Uv1 = layout.InnerKnots, Uv2 = layout.UKnots, Uv3 = layout.VKnots,
            };
        }
    }
}
