/*
 * Ties a glow to the mesh and the material of one picture. ModifyMesh measures the shape, bakes
 * the blurred copy if it no longer fits, and puts the light's rectangles around the picture's own
 * triangles. GetModifiedMaterial gives the picture its own copy of the material, into which
 * PushLookProperties writes style, animation and texture. EachFrame moves the animation on without
 * touching the mesh. The lists and arrays for measuring are shared by all glows, so their content
 * counts only within one ModifyMesh call.
 */
namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>
/// Makes the picture on its object glow. It lays a rectangle of light behind the picture, over it, or both, drawn from a small
/// blurred copy of the shape, which is made anew only when the shape changes. The picture needs the material "UIGlow".
/// </summary>
public sealed class UIGlow : MeshEffect, IMaterialModifier
{
    const float MaxTexelsPerUnit = 1, KnotTolerance = 0.001f, MinDetail = 0.5f;
    const int KnotsPerAxis = GlowRenderUtility.KnotsPerAxis;

    // One mesh is built at a time.
    static readonly List<UiVertex> sourceVertices = new(64);
    static readonly List<Vector2> axisKnotCandidates = new(16);
    static readonly float[] horizontalPositions = new float[KnotsPerAxis], horizontalTextureCoords = new float[KnotsPerAxis],
        verticalPositions = new float[KnotsPerAxis], verticalTextureCoords = new float[KnotsPerAxis];

    [Authored] GlowStyle glowStyle = new();
    [Authored] GlowAnimator glowAnimation = new();
    OffscreenTarget? glowTexture;
    Material? materialInstance;
    GlowLayout bakedLayout;
    /// <summary>
    /// False means that the next mesh must bake, whatever its layout.
    /// </summary>
    bool hasBakedLayout;

    public GlowMode Mode { get => glowStyle.mode; set => Shape(() => glowStyle.mode = value); }
    public Color GlowColor { get => glowStyle.color; set => Look(() => glowStyle.color = value); }
    public float Size { get => glowStyle.size; set => Shape(() => glowStyle.size = value); }
    public float Spread { get => glowStyle.spread; set => Look(() => glowStyle.spread = value); }
    public float Intensity { get => glowStyle.intensity; set => Look(() => glowStyle.intensity = value); }
    public float Additive { get => glowStyle.additive; set => Look(() => glowStyle.additive = value); }
    public bool Knockout { get => glowStyle.knockout; set => Look(() => glowStyle.knockout = value); }
    public bool InheritSourceAlpha { get => glowStyle.inheritSourceAlpha; set => Shape(() => glowStyle.inheritSourceAlpha = value); }
    public GlowAnimator Animation => glowAnimation;

    public GlowAnimation Animations
    {
        get => glowAnimation.animations;
        set => Look(() =>
        {
            glowAnimation.animations = value;
            glowAnimation.ResetState();
        });
    }

    /// <summary>
    /// For settings that only the material needs to know: the mesh and the blurred picture stay.
    /// </summary>
    void Look(Action set)
    {
        set();
        glowStyle.Validate();
        PushLookProperties();
    }

    /// <summary>
    /// For settings that the mesh depends on, too. Size also changes the extent, so it leads to a
    /// new bake; mode and source alpha only rebuild the rectangles.
    /// </summary>
    void Shape(Action set)
    {
        Look(set);
        if (Object != null) MarkVerticesDirty();
    }

    /// <summary>As fine as the blurred picture.</summary>
    float SoftDetail => glowTexture == null ? 0 : Math.Max(MinDetail, glowTexture.Width / (bakedLayout.RectSize.X + 2 * bakedLayout.Extent));

    /// <summary>How often the blurred picture was made.</summary>
    public int Bakes { get; private set; }

    public void TriggerSweep() => glowAnimation.TriggerSweep();

    /// <summary>For pictures that are drawn anew in place: nobody else can tell that their shape changed.</summary>
    public void Rebake()
    {
        // Needed because the layout would still compare equal: it knows the texture's id, not what
        // is drawn in it.
        hasBakedLayout = false;
        MarkVerticesDirty();
    }

    // ---- life

    protected override void WhenEnabled()
    {
        glowTexture ??= GlowRenderUtility.CreateGlowTexture();
        hasBakedLayout = false;
        // The object's id seeds the flicker, so neighbours don't flicker together.
        glowAnimation.Initialize(Object.Id);
        base.WhenEnabled();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Dropping the copy makes the next GetModifiedMaterial create a fresh one with the current
        // look.
        materialInstance = null;
        glowTexture?.Dispose();
        glowTexture = null;
        hasBakedLayout = false;
    }

    protected override void EachFrame()
    {
        // Asks for a new bake when the blurred picture was lost. Rebake clears the flag, so this
        // doesn't ask again each frame while the mesh waits.
        if (hasBakedLayout && glowTexture is not { IsCreated: true }) Rebake();
        // Without animations the material keeps what was last written; the Animations setter has
        // already reset and written the plain look.
        if (glowAnimation.animations == GlowAnimation.None) return;
        // Before the first bake the size is zero, and the sweep then assumes a square.
        glowAnimation.Evaluate(glowAnimation.GetTime(), glowStyle.color, hasBakedLayout ? bakedLayout.RectSize : Vector2.Zero, glowStyle.size);
        PushLookProperties();
    }

    // ---- material

    public Material? GetModifiedMaterial(Material? material)
    {
        if (!Enabled || !GlowRenderUtility.IsGlowMaterial(material)) return material;
        // True without a copy and when the material's shader was exchanged. The look goes into the
        // copy, so other pictures with the same material aren't changed.
        if (materialInstance?.Shader != material!.Shader)
        {
            materialInstance = material.Copy(material.Name + " (UIGlow Instance)");
            // Only a band of light that sweeps over the picture changes the picture itself.
            materialInstance.IsPlain = vertex => vertex.Tangent.W == GlowRenderUtility.ModeSprite && !glowAnimation.HasSpriteShine;
            // The detail is read when asked for, not stored, so it follows later bakes.
            materialInstance.Detail = vertex => vertex.Tangent.W == GlowRenderUtility.ModeSprite ? 0 : SoftDetail;
            PushLookProperties();
        }
        return materialInstance;
    }

    void PushLookProperties() => glowAnimation.ApplyTo(materialInstance, glowStyle, glowTexture);

    // ---- mesh

    public override void ModifyMesh(List<UiVertex> triangles)
    {
        if (triangles.Count == 0) return;
        // If either axis is flat, the mesh is left as it came. CreateLayout reads the arrays
        // filled here, so it must follow directly.
        if (!TryBuildAxisKnots(triangles, 0, horizontalPositions, horizontalTextureCoords)
            || !TryBuildAxisKnots(triangles, 1, verticalPositions, verticalTextureCoords)) return;
        var layout = CreateLayout();
        // A picture that only moved has an equal layout and keeps its bake.
        if (glowStyle.size > 0 && (!hasBakedLayout || !layout.Equals(bakedLayout) || glowTexture is not { IsCreated: true })) Bake(layout);

        sourceVertices.Clear();
        sourceVertices.AddRange(triangles);
        // The list is filled anew, because its order is the drawing order: outer light, then the
        // picture, then inner light.
        triangles.Clear();
        var depth = sourceVertices[0].Position.Z;
        var alpha = glowStyle.inheritSourceAlpha ? Get<Graphic>()?.Color.A ?? 1 : 1;
        if (glowStyle.HasOuterGlow) GlowRenderUtility.AddQuad(triangles, layout, glowStyle.size, depth, GlowRenderUtility.ModeOuter, alpha);
        var middle = layout.RectMin + layout.RectSize / 2;
        var longer = Math.Max(Math.Max(layout.RectSize.X, layout.RectSize.Y), KnotTolerance);
        foreach (var source in sourceVertices)
        {
            var vertex = source;
            // The same frame as the sweep uses, with the middle at 0 and the longer side 1: the
            // upper right corner of 200 by 100 is at 0.5 and 0.25. The last part marks the vertex
            // as the picture's own.
            vertex.Tangent = new Vector4((source.Position.X - middle.X) / longer, (source.Position.Y - middle.Y) / longer, 0, GlowRenderUtility.ModeSprite);
            triangles.Add(vertex);
        }
        // An extent of 0 keeps the inner light within the shape's rectangle.
        if (glowStyle.HasInnerGlow) GlowRenderUtility.AddQuad(triangles, layout, 0, depth, GlowRenderUtility.ModeInner, alpha);
    }

    void Bake(in GlowLayout layout)
    {
        glowTexture ??= GlowRenderUtility.CreateGlowTexture();
        // If nothing could be drawn the flag stays false, so the next mesh tries again.
        hasBakedLayout = GlowRenderUtility.Bake(glowTexture, layout, MaxTexelsPerUnit);
        bakedLayout = layout;
        Bakes++;
        // The texture may have been created just above, so the material must be told.
        PushLookProperties();
    }

    /// <summary>The lines of a frame's mesh; anything finer counts as one plain rectangle.</summary>
    static bool TryBuildAxisKnots(List<UiVertex> vertices, int axis, float[] positions, float[] textureCoords)
    {
        axisKnotCandidates.Clear();
        foreach (var vertex in vertices)
        {
            var position = vertex.Position[axis];
            // Positions within the tolerance count as one line, and the first vertex there gives
            // its texture place.
            if (!axisKnotCandidates.Exists(k => MathF.Abs(k.X - position) <= KnotTolerance)) axisKnotCandidates.Add(new Vector2(position, vertex.Uv0[axis]));
        }
        if (axisKnotCandidates.Count < 2) return false;
        axisKnotCandidates.Sort((a, b) => a.X.CompareTo(b.X));
        // More than four lines keep only the outer two: 0, 10, 20, 30, 40 becomes 0, 40.
        if (axisKnotCandidates.Count > KnotsPerAxis) axisKnotCandidates.RemoveRange(1, axisKnotCandidates.Count - 2);
        // Missing knots repeat the last one: 0 and 200 become 0, 200, 200, 200. So the last knot
        // is the far edge in every case.
        for (var i = 0; i < KnotsPerAxis; i++)
            (positions[i], textureCoords[i]) = (axisKnotCandidates[Math.Min(i, axisKnotCandidates.Count - 1)].X, axisKnotCandidates[Math.Min(i, axisKnotCandidates.Count - 1)].Y);
        return true;
    }

    /// <summary>
    /// The inner knots are measured from the lower left corner, so moving the picture doesn't
    /// change them.
    /// </summary>
    GlowLayout CreateLayout()
    {
        var (h, v) = (horizontalPositions, verticalPositions);
        var texture = Get<Graphic>()?.MainTexture;
        return new GlowLayout
        {
            RectMin = new Vector2(h[0], v[0]), RectSize = new Vector2(h[3] - h[0], v[3] - v[0]),
            InnerKnots = new Vector4(h[1] - h[0], h[2] - h[0], v[1] - v[0], v[2] - v[0]),
            UKnots = new Vector4(horizontalTextureCoords), VKnots = new Vector4(verticalTextureCoords),
            Extent = glowStyle.size, Texture = texture, TextureId = texture?.Id ?? 0,
        };
    }
}
