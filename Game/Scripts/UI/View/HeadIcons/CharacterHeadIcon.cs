namespace NSCopperKettle.View;

using System.Numerics;
using NSAddressables;
using NSCopperKettle.Base;

/// <summary>
/// A heroine's head, cut out of her living figure: on a background, seen through a mask, with openings where she may rise above
/// it, and a glow around it all.
/// </summary>
public sealed partial class CharacterHeadIcon : UIView
{
    const string BackgroundCircle = "Circle", PrefabSuffix = "_UI";

    /// <summary>Where she may be seen beyond the mask; from the middle of the widget.</summary>
    public readonly record struct IconOpening(Vector2 Center, Vector2 Size, bool Ellipse);

    [Authored] bool ignoreMovementPhysics = true, disablePhysics = true;
    /// <summary>Shown from the start.</summary>
    [Authored] string previewCharacterId = "";

    readonly List<IconOpening> openings = [];
    RectTransform? spawnedRoot;
    Figure? skeletonGraphic;
    string characterId = "", maskSpriteId = "";
    Vector2 backgroundOffset, maskOffset;
    float backgroundScale = 1, maskScale = 1;
    bool maskDirty = true;
    Sprite? shapeSprite;
    Color tint = Color.White, backgroundColor = Color.White;
    Image? glowSource;
    UIGlow? glow;

    Image background = null!, maskSpriteLoader = null!;
    HeadIconMaskShape? maskShape;
    RectTransform viewport = null!;

    static Sprite? circleMask;

    public string CharacterId => characterId;

    public static bool Is(string? value, string id) => string.Equals(value, id, StringComparison.OrdinalIgnoreCase);

    protected override void WhenStarted()
    {
        if (previewCharacterId.Length > 0 && characterId.Length == 0) Setup(previewCharacterId);
    }

    protected override void WhenResized()
    {
        if (maskShape == null) return;
        ApplyLayout();
        Reframe();
    }

    // ---- parts

    void EnsureParts()
    {
        if (maskShape != null) return;
        background = Part("Background", Object).Add<Image>();
        maskSpriteLoader = Part("MaskSprite", Object).Add<Image>();
        (background.KeepAspect, background.CatchesPointer, background.Enabled) = (false, false, false);
        (maskSpriteLoader.Color, maskSpriteLoader.CatchesPointer, maskSpriteLoader.Enabled) = (Color.Clear, false, false);
        var mask = Part("Mask", Object);
        maskShape = mask.Add<HeadIconMaskShape>();
        maskShape.CatchesPointer = false;
        mask.Add<MaskShape>();
        viewport = Part("Viewport", mask).Rect;
    }

    static SceneObject Part(string name, SceneObject parent)
    {
        var part = new SceneObject(name, parent, rect: true);
        part.Rect.Stretch();
        return part;
    }

    // ---- who

    public void Setup(string characterId)
    {
        EnsureParts();
        if (characterId == this.characterId && spawnedRoot != null) return;
        Clear();
        this.characterId = characterId;
        if (characterId.Length == 0) return;
        AddressablesController.Instance.GetPrefab(characterId + PrefabSuffix, template =>
        {
            if (IsAlive && this.characterId == characterId && template != null) Spawn(template);
        });
    }

    public void Clear()
    {
        characterId = "";
        spawnedRoot?.Object.Destroy();
        (spawnedRoot, skeletonGraphic) = (null, null);
    }

    void Spawn(SceneObject template)
    {
        spawnedRoot?.Object.Destroy();
        spawnedRoot = template.Copy(viewport.Object).Rect;
        skeletonGraphic = spawnedRoot.Object.First<Figure>();
        if (skeletonGraphic == null)
        {
            Log.Warning($"CharacterHeadIcon: '{template.Name}' has no skeletal figure.");
            return;
        }
        (spawnedRoot.AnchorMin, spawnedRoot.AnchorMax, spawnedRoot.AnchoredPosition) = (new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero);
        spawnedRoot.LocalScale = Vector3.One;
        (skeletonGraphic.CatchesPointer, skeletonGraphic.HidesArms) = (false, true);
        if (ignoreMovementPhysics) (skeletonGraphic.MovementInheritance, skeletonGraphic.RotationInheritance) = (Vector2.Zero, 0);
        if (disablePhysics) skeletonGraphic.Posed += Stiffen;
        if (tint != Color.White) CrossFadeTint(tint, 0, true, true, true);
        Reframe();
    }

    static void Stiffen(Figure figure)
    {
        foreach (var spring in figure.Springs) spring.Mix = 0;
    }

    // ---- what is around her

    public void SetBackground(string? spriteId, Color color, Vector2 offset, float scale)
    {
        EnsureParts();
        (backgroundOffset, backgroundScale, backgroundColor) = (offset, scale <= 0 ? 1 : scale, color);
        background.Enabled = !string.IsNullOrEmpty(spriteId);
        if (background.Enabled)
        {
            Tween.KillAll(background);
            background.Color = color * tint;
            Load(background, spriteId!);
        }
        ApplyLayout();
    }

    public void SetMask(string? spriteId, Vector2 offset, float scale, IEnumerable<IconOpening>? openings)
    {
        EnsureParts();
        (maskSpriteId, maskOffset, maskScale) = (spriteId ?? "", offset, scale <= 0 ? 1 : scale);
        this.openings.Clear();
        this.openings.AddRange(openings ?? []);
        if (maskSpriteId.Length > 0) Load(maskSpriteLoader, maskSpriteId);
        maskDirty = true;
    }

    static void Load(Image image, string spriteId)
    {
        if (Is(spriteId, BackgroundCircle)) image.Sprite = circleMask ??= CreateCircleSprite(256);
        else image.LoadSprite(spriteId);
    }

    /// <summary>White, with a soft edge.</summary>
    static Sprite CreateCircleSprite(int resolution)
    {
        const float feather = 0.06f;
        var pixels = new byte[resolution * resolution * 4];
        for (var i = 0; i < resolution * resolution; i++)
        {
            var from = new Vector2(i % resolution + 0.5f, i / resolution + 0.5f) / resolution - new Vector2(0.5f);
            var t = Math.Clamp((0.5f - from.Length()) / feather, 0, 1);
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)MathF.Round(255 * (3 * t * t - 2 * t * t * t));
        }
        return Sprite.Of(Texture.FromPixels("CharacterHeadIconCircle", resolution, resolution, pixels));
    }

    public void SetGlow(bool enabled, Color color, float size, float spread, float intensity, GlowAnimation animations, Material? material)
    {
        EnsureParts();
        if (!enabled || size <= 0)
        {
            glowSource?.Object.SetActive(false);
            return;
        }
        if (glow == null && !CreateGlow(material)) return;
        glowSource!.Object.SetActive(true);
        (glow!.GlowColor, glow.Size, glow.Spread, glow.Intensity) = (color, size, spread, intensity);
        // Set again, a running animation would start anew.
        if (glow.Animations != animations) glow.Animations = animations;
        ApplyLayout();
    }

    bool CreateGlow(Material? material)
    {
        if (material == null)
        {
            if (Shader.Find(GlowRenderUtility.GlowShaderName) is not { } shader)
            {
                Log.Warning("CharacterHeadIcon: shader 'UI/Glow' not found, the glow is skipped.");
                return false;
            }
            material = new Material("CharacterHeadIconGlow", shader);
        }
        var part = Part("Glow", Object);
        part.MoveToFirst();
        glowSource = part.Add<Image>();
        (glowSource.Material, glowSource.CatchesPointer, glowSource.KeepAspect, glowSource.Color) = (material, false, false, Color.White.WithAlpha(0));
        glow = part.Add<UIGlow>();
        (glow.Mode, glow.Knockout, glow.InheritSourceAlpha) = (GlowMode.Outer, true, false);
        return true;
    }

    void ApplyLayout()
    {
        var grow = Rect.Size * (backgroundScale - 1) / 2;
        foreach (var part in (Image?[])[background, glowSource])
            if (part != null) (part.Rect.OffsetMin, part.Rect.OffsetMax) = (backgroundOffset - grow, backgroundOffset + grow);
        maskDirty = true;
    }

    public void CrossFadeTint(Color tint, float duration, bool ignoreTimeScale, bool useAlpha, bool useRGB)
    {
        this.tint = tint;
        if (background is { Enabled: true }) Fade(background, backgroundColor * tint);
        foreach (var graphic in spawnedRoot?.Object.All<Graphic>() ?? []) Fade(graphic, tint);

        void Fade(Graphic graphic, Color to)
        {
            var now = graphic.Color;
            if (!useRGB) to = now.WithAlpha(to.A);
            if (!useAlpha) to = to.WithAlpha(now.A);
            Tween.KillAll(graphic);
            if (duration <= 0) graphic.Color = to;
            else if (ignoreTimeScale) graphic.TweenColor(to, duration).RealTime();
            else graphic.TweenColor(to, duration);
        }
    }

    // ---- the mask

    void UpdateMaskShape()
    {
        var (sprite, waiting, offset, scale) = CurrentMaskSprite();
        (maskDirty, shapeSprite) = (false, sprite);
        var rect = maskShape!.Rect;
        var middle = (rect.Min + rect.Max) / 2;
        maskShape.SetShape(sprite, waiting, new(middle + offset - rect.Size * scale / 2, rect.Size * scale, false),
            openings.Select(o => new HeadIconMaskShape.Opening(middle + o.Center - o.Size / 2, o.Size, o.Ellipse)));
    }

    /// <summary>Without a mask of its own, the background's shape is the mask.</summary>
    (Sprite? Sprite, bool Waiting, Vector2 Offset, float Scale) CurrentMaskSprite()
    {
        var image = maskSpriteId.Length > 0 ? maskSpriteLoader : background.Enabled ? background : null;
        var isOwn = maskSpriteId.Length > 0;
        return (image?.Sprite, image != null && image.Sprite == null, isOwn ? maskOffset : backgroundOffset, isOwn ? maskScale : backgroundScale);
    }

    protected override void AfterFrame()
    {
        if (maskShape == null) return;
        if (maskDirty || CurrentMaskSprite().Sprite != shapeSprite) UpdateMaskShape();
        if (glowSource != null && background.Enabled) glowSource.Sprite = background.Sprite;
        if (framingPassesLeft <= 0 || spawnedRoot == null) return;
        framingPassesLeft--;
        Frame();
    }
}
