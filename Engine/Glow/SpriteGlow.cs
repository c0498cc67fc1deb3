namespace Hollix;

using System.Numerics;

/// <summary>
/// Makes the picture of its object on the map glow, as <see cref="UIGlow"/> does in the interface. The light lies on two hidden
/// objects of its own, one behind the picture and one in front of it.
/// </summary>
public sealed class SpriteGlow : Component
{
    const float DefaultSize = 0.25f;
    const string BackLayerName = "SpriteGlow Back", FrontLayerName = "SpriteGlow Front", MaterialInstanceSuffix = " (SpriteGlow Instance)";

    /// <summary>All that the light's shape depends on.</summary>
    readonly record struct GeometryState(Sprite? Sprite, bool Upright, float VertexAlpha, GlowMode Mode, float Size, bool HasShine);

    static readonly List<UiVertex> triangles = [];

    [Authored, Optional] Material? glowMaterial;
    [Authored] GlowStyle glowStyle = new(DefaultSize);
    [Authored] GlowAnimator glowAnimation = new();

    MapSprite? spriteRenderer;
    OffscreenTarget? glowTexture;
    Material? materialInstance, materialInstanceSource;
    MapMesh? backLayer, frontLayer;
    GlowLayout currentLayout, bakedLayout;
    bool hasLayout, hasBakedLayout;
    GeometryState? geometryState;

    // ---- the look; lengths in units of the world

    public GlowMode Mode { get => glowStyle.mode; set => Set(ref glowStyle.mode, value, isShape: true); }
    public Color GlowColor { get => glowStyle.color; set => Set(ref glowStyle.color, value); }
    public float Size { get => glowStyle.size; set => Set(ref glowStyle.size, Math.Max(0, value), isShape: true); }
    public float Spread { get => glowStyle.spread; set => Set(ref glowStyle.spread, Math.Clamp(value, 0, GlowStyle.MaxSpread)); }
    public float Intensity { get => glowStyle.intensity; set => Set(ref glowStyle.intensity, Math.Clamp(value, 0, GlowStyle.MaxIntensity)); }
    public float Additive { get => glowStyle.additive; set => Set(ref glowStyle.additive, Math.Clamp(value, 0, 1)); }
    public bool Knockout { get => glowStyle.knockout; set => Set(ref glowStyle.knockout, value); }
    public GlowAnimator Animation => glowAnimation;
    /// <summary>Painted with a copy of it; without one, or with one of another shader, in the usual way.</summary>
    public Material? GlowMaterial { get => glowMaterial; set => glowMaterial = value; }

    /// <summary>Setting them starts them afresh, also when they are the same.</summary>
    public GlowAnimation Animations
    {
        get => glowAnimation.animations;
        set
        {
            glowAnimation.animations = value;
            glowAnimation.ResetState();
            MarkGeometryDirty();
        }
    }

    void Set<T>(ref T field, T value, bool isShape = false)
    {
        field = value;
        if (isShape) MarkGeometryDirty();
        PushLookProperties();
    }

    public void TriggerSweep() => glowAnimation.TriggerSweep();

    public void MarkGeometryDirty()
    {
        geometryState = null;
        if (backLayer != null) Refresh();
    }

    // ---- life

    protected override void WhenEnabled()
    {
        spriteRenderer = Get<MapSprite>();
        glowTexture = GlowRenderUtility.CreateGlowTexture();
        glowAnimation.Initialize(Object.Id);
        // A copy of something that glows has brought the original's layers along.
        foreach (var child in Object.Children.Where(c => c.Name is BackLayerName or FrontLayerName).ToArray()) child.Destroy();
        (backLayer, frontLayer) = (CreateLayer(BackLayerName), CreateLayer(FrontLayerName));
        backLayer.IsBehindParent = true;
        backLayer.Object.MoveToFirst();
        (hasBakedLayout, geometryState) = (false, null);
        Refresh();
    }

    MapMesh CreateLayer(string name)
    {
        var layer = new SceneObject(name, Object).Add<MapMesh>();
        layer.CatchesPointer = false;
        return layer;
    }

    protected override void WhenDisabled()
    {
        backLayer?.Object.Destroy();
        frontLayer?.Object.Destroy();
        glowTexture?.Dispose();
        (backLayer, frontLayer, glowTexture, materialInstance, materialInstanceSource) = (null, null, null, null, null);
        (hasBakedLayout, geometryState) = (false, null);
    }

    protected override void AfterFrame()
    {
        Refresh();
        if (!glowAnimation.IsAnimating) return;
        glowAnimation.Evaluate(glowAnimation.GetTime(), glowStyle.color, hasLayout ? currentLayout.RectSize : Vector2.Zero, glowStyle.size);
        PushLookProperties();
    }

    // ---- the shape

    void Refresh()
    {
        if (spriteRenderer == null || backLayer == null || frontLayer == null) return;
        EnsureMaterialInstance();
        if (hasBakedLayout && glowTexture is not { IsCreated: true }) (hasBakedLayout, geometryState) = (false, null);
        var state = new GeometryState(
            spriteRenderer.Sprite, spriteRenderer.Upright, glowStyle.inheritSourceAlpha ? spriteRenderer.Color.A : 1, glowStyle.mode, glowStyle.size,
            glowAnimation.HasSpriteShine);
        if (geometryState != state)
        {
            geometryState = state;
            RebuildGeometry(state);
        }
        backLayer.Enabled = frontLayer.Enabled = hasLayout && spriteRenderer.Enabled && materialInstance != null;
    }

    void EnsureMaterialInstance()
    {
        if (materialInstance != null && materialInstanceSource == glowMaterial) return;
        var source = GlowRenderUtility.IsGlowMaterial(glowMaterial) ? glowMaterial : Materials.Find(GlowRenderUtility.GlowShaderName);
        (materialInstance, materialInstanceSource, geometryState) = (source?.Copy(source.Name + MaterialInstanceSuffix), glowMaterial, null);
        backLayer!.Material = frontLayer!.Material = materialInstance;
    }

    void RebuildGeometry(in GeometryState state)
    {
        hasLayout = state.Sprite != null && state.Size > 0 && materialInstance != null && TryCreateLayout(state.Sprite, out currentLayout);
        if (!hasLayout) return;
        if (!hasBakedLayout || !currentLayout.Equals(bakedLayout))
        {
            hasBakedLayout = GlowRenderUtility.Bake(glowTexture, currentLayout, 1 / MapPlane.DrawingScale);
            bakedLayout = currentLayout;
        }
        backLayer!.Upright = frontLayer!.Upright = state.Upright;
        triangles.Clear();
        if (glowStyle.HasOuterGlow) AddQuad(glowStyle.size, GlowRenderUtility.ModeOuter, state.VertexAlpha);
        backLayer.Take(triangles, currentLayout.Texture);
        triangles.Clear();
        if (glowStyle.HasInnerGlow) AddQuad(0, GlowRenderUtility.ModeInner, state.VertexAlpha);
        if (state.HasShine) AddQuad(0, GlowRenderUtility.ModeShine, state.VertexAlpha);
        frontLayer.Take(triangles, currentLayout.Texture);
        PushLookProperties();
    }

    void AddQuad(float geometryExtent, int mode, float alpha) => GlowRenderUtility.AddQuad(triangles, currentLayout, geometryExtent, 0, mode, alpha);

    bool TryCreateLayout(Sprite sprite, out GlowLayout layout)
    {
        var place = spriteRenderer!.Place;
        layout = new GlowLayout
        {
            RectMin = new Vector2(place.Left, -place.Bottom),
            RectSize = new Vector2(place.Width, place.Height),
            InnerKnots = new Vector4(place.Width, place.Width, place.Height, place.Height),
            UKnots = new Vector4(0, 1, 1, 1),
            VKnots = new Vector4(0, 1, 1, 1),
            Extent = glowStyle.size,
            Texture = sprite.Texture,
            TextureId = sprite.Texture.Id,
        };
        return place.Width > 0.0001f && place.Height > 0.0001f;
    }

    void PushLookProperties()
    {
        if (materialInstance != null) glowAnimation.ApplyTo(materialInstance, glowStyle, glowTexture);
    }
}
