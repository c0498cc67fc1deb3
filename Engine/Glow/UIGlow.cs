namespace Hollix;

using System.Numerics;

/// <summary>
/// Makes the picture on its object glow: light around it and on its inner edge, from a blurred copy of its shape that is made anew
/// only when the shape changes. The picture has to be painted with the material "UI/Glow".
/// </summary>
public sealed class UIGlow : MeshEffect, IMaterialModifier
{
    const float MaxTexelsPerUnit = 1, KnotTolerance = 0.001f;
    const int KnotsPerAxis = 4;

    // Meshes are built one after the other.
    static readonly List<UiVertex> sourceVertices = new(64);
    static readonly List<Vector2> axisKnotCandidates = new(16);
    static readonly float[] horizontalPositions = new float[KnotsPerAxis], horizontalTextureCoords = new float[KnotsPerAxis];
    static readonly float[] verticalPositions = new float[KnotsPerAxis], verticalTextureCoords = new float[KnotsPerAxis];

    [Authored] GlowStyle glowStyle = new();
    [Authored] GlowAnimator glowAnimation = new();

    OffscreenTarget? glowTexture;
    Material? materialInstance, instanceSource;
    int sourceVersion;
    GlowLayout bakedLayout;
    bool hasBakedLayout;

    /// <summary>The class is loaded long before a glow is seen.</summary>
    static UIGlow() => Task.Run(SoftBake.Prepare);

    // ---- the look

    public GlowMode Mode { get => glowStyle.mode; set => Set(ref glowStyle.mode, value, isShape: true); }
    public Color GlowColor { get => glowStyle.color; set => Set(ref glowStyle.color, value); }
    public float Size { get => glowStyle.size; set => Set(ref glowStyle.size, Math.Max(0, value), isShape: true); }
    public float Spread { get => glowStyle.spread; set => Set(ref glowStyle.spread, Math.Clamp(value, 0, GlowStyle.MaxSpread)); }
    public float Intensity { get => glowStyle.intensity; set => Set(ref glowStyle.intensity, Math.Clamp(value, 0, GlowStyle.MaxIntensity)); }
    public float Additive { get => glowStyle.additive; set => Set(ref glowStyle.additive, Math.Clamp(value, 0, 1)); }
    public bool Knockout { get => glowStyle.knockout; set => Set(ref glowStyle.knockout, value); }
    public bool InheritSourceAlpha { get => glowStyle.inheritSourceAlpha; set => Set(ref glowStyle.inheritSourceAlpha, value, isShape: true); }
    public GlowAnimator Animation => glowAnimation;

    /// <summary>Setting them starts them afresh, also when they are the same.</summary>
    public GlowAnimation Animations
    {
        get => glowAnimation.animations;
        set
        {
            // The light that a sweep throws on the picture has a rectangle of its own.
            if (((glowAnimation.animations ^ value) & GlowAnimation.Sweep) != 0) MarkVerticesDirty();
            glowAnimation.animations = value;
            glowAnimation.ResetState();
            PushLookProperties();
        }
    }

    void Set<T>(ref T field, T value, bool isShape = false)
    {
        field = value;
        if (isShape) MarkVerticesDirty();
        PushLookProperties();
    }

    public void TriggerSweep() => glowAnimation.TriggerSweep();

    /// <summary>For a picture whose pixels changed in place: nobody else can see that.</summary>
    public void Rebake()
    {
        hasBakedLayout = false;
        MarkVerticesDirty();
    }

    /// <summary>How often the shape was blurred.</summary>
    internal int Bakes { get; private set; }

    // ---- life

    protected override void WhenEnabled()
    {
        glowTexture ??= GlowRenderUtility.CreateGlowTexture();
        hasBakedLayout = false;
        glowAnimation.Initialize(Object.Id);
        base.WhenEnabled();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        (materialInstance, instanceSource) = (null, null);
        glowTexture?.Dispose();
        glowTexture = null;
        hasBakedLayout = false;
    }

    protected override void EachFrame()
    {
        if (hasBakedLayout && glowTexture is not { IsCreated: true }) Rebake();
        if (glowAnimation.IsAnimating) AnimateNow();
    }

    void AnimateNow()
    {
        glowAnimation.Evaluate(glowAnimation.GetTime(), glowStyle.color, hasBakedLayout ? bakedLayout.RectSize : Vector2.Zero, glowStyle.size);
        PushLookProperties();
    }

    // ---- the material

    public Material? GetModifiedMaterial(Material? baseMaterial)
    {
        if (!GlowRenderUtility.IsGlowMaterial(baseMaterial)) return baseMaterial;
        if (materialInstance != null && instanceSource == baseMaterial && sourceVersion == baseMaterial!.Version) return materialInstance;
        materialInstance ??= new Material(baseMaterial!.Name + " (UIGlow Instance)");
        materialInstance.Shader = baseMaterial!.Shader;
        materialInstance.CopyFrom(baseMaterial);
        (instanceSource, sourceVersion) = (baseMaterial, baseMaterial.Version);
        PushLookProperties();
        return materialInstance;
    }

    void PushLookProperties()
    {
        if (materialInstance != null) glowAnimation.ApplyTo(materialInstance, glowStyle, glowTexture);
    }

    // ---- the mesh

    public override float? Overhang => glowStyle.HasOuterGlow ? glowStyle.size : 0;

    public override void ModifyMesh(List<UiVertex> triangles)
    {
        // Without the glow's shader its rectangles would only be plain ones.
        if (triangles.Count == 0 || materialInstance == null) return;
        if (!TryBuildAxisKnots(triangles, isVertical: false, horizontalPositions, horizontalTextureCoords)
            || !TryBuildAxisKnots(triangles, isVertical: true, verticalPositions, verticalTextureCoords)) return;
        var graphic = Get<Graphic>();
        var layout = CreateLayout(glowStyle.size, graphic?.MainTexture);
        if (glowStyle.size > 0 && (!hasBakedLayout || !layout.Equals(bakedLayout) || glowTexture is not { IsCreated: true }))
        {
            glowTexture ??= GlowRenderUtility.CreateGlowTexture();
            hasBakedLayout = GlowRenderUtility.Bake(glowTexture, layout, MaxTexelsPerUnit);
            bakedLayout = layout;
            Bakes++;
        }
        sourceVertices.Clear();
        sourceVertices.AddRange(triangles);
        triangles.Clear();
        var depth = sourceVertices[0].Position.Z;
        var alpha = glowStyle.inheritSourceAlpha && graphic != null ? graphic.ShownColor.A : 1;
        if (glowStyle.HasOuterGlow) GlowRenderUtility.AddQuad(triangles, layout, glowStyle.size, depth, GlowRenderUtility.ModeOuter, alpha);
        AddSource(triangles, layout);
        if (glowStyle.HasInnerGlow) GlowRenderUtility.AddQuad(triangles, layout, 0, depth, GlowRenderUtility.ModeInner, alpha);
        if (glowAnimation.HasSpriteShine) GlowRenderUtility.AddQuad(triangles, layout, 0, depth, GlowRenderUtility.ModeShine, alpha);
    }

    static void AddSource(List<UiVertex> output, in GlowLayout layout)
    {
        var middle = layout.RectMin + layout.RectSize / 2;
        var longer = Math.Max(0.001f, Math.Max(layout.RectSize.X, layout.RectSize.Y));
        foreach (var source in sourceVertices)
        {
            var at = (new Vector2(source.Position.X, source.Position.Y) - middle) / longer;
            output.Add(source with { Tangent = new Vector4(at, 0, GlowRenderUtility.ModeSprite) });
        }
    }

    static GlowLayout CreateLayout(float extent, Texture? texture)
    {
        var (x, y, u, v) = (horizontalPositions, verticalPositions, horizontalTextureCoords, verticalTextureCoords);
        return new GlowLayout
        {
            RectMin = new Vector2(x[0], y[0]),
            RectSize = new Vector2(x[3] - x[0], y[3] - y[0]),
            InnerKnots = new Vector4(x[1] - x[0], x[2] - x[0], y[1] - y[0], y[2] - y[0]),
            UKnots = new Vector4(u),
            VKnots = new Vector4(v),
            Extent = extent,
            Texture = texture,
            TextureId = texture?.Id ?? 0,
        };
    }

    /// <summary>
    /// The lines at which the texture is bent along an axis: two for a plain picture, four for a frame. Anything finer, like tiles,
    /// counts as one rectangle.
    /// </summary>
    static bool TryBuildAxisKnots(List<UiVertex> vertices, bool isVertical, float[] positions, float[] textureCoords)
    {
        axisKnotCandidates.Clear();
        foreach (var vertex in vertices)
        {
            var knot = isVertical ? new Vector2(vertex.Position.Y, vertex.Uv0.Y) : new Vector2(vertex.Position.X, vertex.Uv0.X);
            if (!IsKnown(knot.X)) axisKnotCandidates.Add(knot);
        }
        var count = axisKnotCandidates.Count;
        if (count < 2) return false;
        axisKnotCandidates.Sort(static (a, b) => a.X.CompareTo(b.X));
        if (count > KnotsPerAxis) (axisKnotCandidates[1], count) = (axisKnotCandidates[^1], 2);
        for (var i = 0; i < KnotsPerAxis; i++)
        {
            var knot = axisKnotCandidates[Math.Min(i, count - 1)];
            (positions[i], textureCoords[i]) = (knot.X, knot.Y);
        }
        return true;
    }

    static bool IsKnown(float position)
    {
        foreach (var knot in axisKnotCandidates)
            if (MathF.Abs(knot.X - position) <= KnotTolerance) return true;
        return false;
    }
}
