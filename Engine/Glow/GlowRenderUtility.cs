namespace Hollix;

using System.Numerics;

/// <summary>What glows of the interface and of the map share: the blurred shape behind the light, and the rectangles that show it.</summary>
public static class GlowRenderUtility
{
    public const string GlowShaderName = "UI/Glow", BakeShaderResourceName = "UI-GlowBake", GlowTextureName = "Glow Baked Texture";
    /// <summary>What a rectangle shows; the tangent's w says it to the shader.</summary>
    public const int ModeSprite = 0, ModeOuter = 1, ModeInner = 2, ModeShine = 3;

    public const string GlowTextureId = "_GlowTex", GlowColorId = "_GlowColor", GlowIntensityId = "_GlowIntensity", GlowSpreadId = "_GlowSpread",
        GlowAdditiveId = "_GlowAdditive", GlowKnockoutId = "_GlowKnockout", GlowExtentId = "_GlowExtent", GlowOrbitId = "_GlowOrbit",
        GlowOrbitCountId = "_GlowOrbitCount", GlowSweepId = "_GlowSweep", GlowSweepDirectionId = "_GlowSweepDirection";

    const int BakeShapePass = 0, BakeBlurPass = 1, MaxBakeResolution = 512, MinBakeResolution = 4;
    const float PositionTolerance = 0.0001f, SupersampleOffsetTexels = 0.25f;
    /// <summary>A glow ends where its blur has all but faded out.</summary>
    const float SigmaDivisor = 2.5f;
    const float BlurStepsPerSigma = 4, TargetSigmaTexels = 4;

    static Material? bakeMaterial;
    static bool bakeShaderMissingReported;

    public static bool IsGlowMaterial(Material? material) => material?.Shader?.Name == GlowShaderName;

    public static OffscreenTarget CreateGlowTexture() => new(GlowTextureName, MinBakeResolution, MinBakeResolution, shapeOnly: true);

    public static Material? GetBakeMaterial()
    {
        if (bakeMaterial != null) return bakeMaterial;
        if (Shader.Find(BakeShaderResourceName) is { } shader) return bakeMaterial = new Material(BakeShaderResourceName, shader);
        if (!bakeShaderMissingReported) Log.Error($"Glow: bake shader 'Resources/{BakeShaderResourceName}' not found.");
        bakeShaderMissingReported = true;
        return null;
    }

    /// <summary>Puts the blurred shape of the layout into the target, with all the space around it that the glow reaches.</summary>
    /// <returns>False when there is nothing to blur, or no way to; then the target is as it was.</returns>
    public static bool Bake(OffscreenTarget? target, in GlowLayout layout, float maxTexelsPerUnit)
    {
        if (GetBakeMaterial() is not { } material || target == null || layout.Texture == null || layout.RectSize.X <= 0 || layout.RectSize.Y <= 0) return false;
        var sigma = Math.Max(layout.Extent / SigmaDivisor, PositionTolerance);
        var area = layout.RectSize + new Vector2(2 * layout.Extent);
        var texelsPerUnit = Math.Min(
            Math.Min(maxTexelsPerUnit, TargetSigmaTexels / sigma), Math.Min(MaxBakeResolution / area.X, MaxBakeResolution / area.Y));
        // What is a whole number stays one, whatever the division left behind it.
        int Texels(float length) => Math.Clamp((int)MathF.Ceiling(length * texelsPerUnit - 0.001f), MinBakeResolution, MaxBakeResolution);
        target.Resize(Texels(area.X), Texels(area.Y));
        if (!Renderer.HasCard)
        {
            SoftBake.Fill(target, layout, sigma);
            return true;
        }
        material.Set("_GlowRect", new Vector4(layout.RectSize, layout.Extent, 0));
        material.Set("_InnerKnots", layout.InnerKnots);
        material.Set("_UKnots", layout.UKnots);
        material.Set("_VKnots", layout.VKnots);
        material.Set("_SupersampleOffset", SupersampleOffsetTexels * area / target.Size);
        using var between = new OffscreenTarget(GlowTextureName, target.Width, target.Height, shapeOnly: true);
        target.Take(layout.Texture, material, BakeShapePass);
        material.Set("_BlurStep", new Vector2(sigma / BlurStepsPerSigma / area.X, 0));
        between.Take(target, material, BakeBlurPass);
        material.Set("_BlurStep", new Vector2(0, sigma / BlurStepsPerSigma / area.Y));
        target.Take(between, material, BakeBlurPass);
        return true;
    }

    public static (Vector2 Min, Vector2 Max) GetQuadBounds(in GlowLayout layout, float geometryExtent) =>
        (layout.RectMin - new Vector2(geometryExtent), layout.RectMin + layout.RectSize + new Vector2(geometryExtent));

    /// <summary>A rectangle in which the shader finds everything it needs to know about the shape.</summary>
    public static void AddQuad(List<UiVertex> output, in GlowLayout layout, float geometryExtent, float depth, int mode, float alpha)
    {
        var (min, max) = GetQuadBounds(layout, geometryExtent);
        var leftBelow = CreateGlowVertex(layout, min.X, min.Y, depth, mode, alpha);
        var leftAbove = CreateGlowVertex(layout, min.X, max.Y, depth, mode, alpha);
        var rightAbove = CreateGlowVertex(layout, max.X, max.Y, depth, mode, alpha);
        var rightBelow = CreateGlowVertex(layout, max.X, min.Y, depth, mode, alpha);
        output.AddRange([leftBelow, leftAbove, rightAbove, rightAbove, rightBelow, leftBelow]);
    }

    static UiVertex CreateGlowVertex(in GlowLayout layout, float x, float y, float depth, int mode, float alpha)
    {
        var at = new Vector2(x, y) - layout.RectMin;
        var baked = (at + new Vector2(layout.Extent)) / Vector2.Max(layout.RectSize + new Vector2(2 * layout.Extent), new Vector2(PositionTolerance));
        return new UiVertex
        {
            Position = new Vector3(x, y, depth),
            Normal = UiVertex.DefaultNormal,
            Color = Color.White.WithAlpha(alpha),
            Uv0 = new Vector4(at, layout.RectSize.X, layout.RectSize.Y),
            Uv1 = layout.InnerKnots,
            Uv2 = layout.UKnots,
            Uv3 = layout.VKnots,
            Tangent = new Vector4(baked, 0, mode),
        };
    }
}
