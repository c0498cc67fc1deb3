namespace NSQuillet.FX;

/// <summary>
/// Lays a blurred picture of its object over it. Up to a threshold it fades in, then it stays, and from 1 to 2 it fades on into a
/// stronger one. The picture is taken again only when the object changes.
/// </summary>
public sealed class SoftBlurRenderer : Component
{
    const int BaseIterations = 2, ExtraIterations = 4, DownsampleFactor = 4;
    const float SharpCrossfadeThreshold = 0.35f, ExtraBlurStartIntensity = 1;
    const int HorizontalBlurPass = 0, VerticalBlurPass = 1;
    /// <summary>Between two pictures of somebody who breathes.</summary>
    const float LivingSeconds = 0.1f;

    Material? blurMaterial;
    RawImage? soft, strong;
    OpacityGroup? sharp;
    (int Children, Sprite? Sprite, int Width, int Height) taken;
    float age;

    /// <summary>0 is sharp.</summary>
    public float Intensity { get; set; }

    public bool Initialize(Shader? shader)
    {
        if (shader == null || Object.First<Graphic>() == null) return false;
        blurMaterial = new Material("SoftBlur", shader);
        // The blurred picture replaces somebody; a place stays behind it.
        if (Object.First<Figure>() is { } figure) sharp = figure.Object.GetOrAdd<OpacityGroup>();
        (soft, strong) = (AddLayer("soft"), AddLayer("strong"));
        return true;
    }

    RawImage AddLayer(string name)
    {
        var layer = new SceneObject($"{Object.Name} {name}", Object.Parent, rect: true);
        layer.Rect.Stretch();
        layer.SiblingIndex = Object.SiblingIndex + 1;
        var image = layer.Add<RawImage>();
        (image.CatchesPointer, image.Color, image.Enabled) = (false, Color.White.WithAlpha(0), false);
        return image;
    }

    /// <summary>How much of the blurred picture is seen.</summary>
    public static float Crossfade(float intensity) => Ease.SmoothStep.At(intensity / SharpCrossfadeThreshold);
    public static float Extra(float intensity) => Math.Clamp(intensity - ExtraBlurStartIntensity, 0, 1);

    protected override void AfterFrame()
    {
        if (soft == null || strong == null) return;
        var (base1, extra) = (Crossfade(Intensity), Extra(Intensity));
        (soft.Enabled, strong.Enabled) = (base1 > 0, extra > 0);
        if (base1 > 0) Refresh();
        (soft.Color, strong.Color) = (Color.White.WithAlpha(base1), Color.White.WithAlpha(extra));
        if (sharp != null) sharp.Alpha = 1 - base1;
    }

    void Refresh()
    {
        var picture = Object.All<Image>(includeInactive: false).LastOrDefault()?.Sprite;
        var now = (Object.Children.Count, picture, Screen.Width, Screen.Height);
        age += FrameTime.Delta;
        // A new place fades in over the old one.
        var isSettled = now == taken && !Object.Children.Any(child => child.Get<OpacityGroup>() is { } fade && Tween.IsAnimated(fade));
        if (isSettled && (sharp == null || age < LivingSeconds) && soft!.Texture != null) return;
        (taken, age) = (now, 0);
        if (sharp != null) sharp.Alpha = 1;
        var (width, height) = (Math.Max(1, Screen.Width / DownsampleFactor), Math.Max(1, Screen.Height / DownsampleFactor));
        var (blurred, stronger) = (TargetOf(soft!, width, height), TargetOf(strong!, width, height));
        using var spare = new OffscreenTarget("SoftBlur", width, height);
        blurred.TakeObject(Object);
        Blur(blurred, spare, BaseIterations);
        stronger.Take(blurred);
        if (Intensity > ExtraBlurStartIntensity) Blur(stronger, spare, ExtraIterations);
    }

    static OffscreenTarget TargetOf(RawImage layer, int width, int height)
    {
        if (layer.Texture is OffscreenTarget known)
        {
            known.Resize(width, height);
            return known;
        }
        var made = new OffscreenTarget("SoftBlur", width, height);
        layer.Texture = made;
        return made;
    }

    void Blur(OffscreenTarget picture, OffscreenTarget spare, int iterations)
    {
        for (var i = 0; i < iterations; i++)
        {
            // Wide steps over what narrow ones have softened: twice the same would leave stripes.
            blurMaterial!.Set("_BlurSize", i % 2 + 1);
            spare.Take(picture, blurMaterial, HorizontalBlurPass);
            picture.Take(spare, blurMaterial, VerticalBlurPass);
        }
    }

    protected override void WhenDestroyed()
    {
        if (sharp is { IsAlive: true }) sharp.Alpha = 1;
        foreach (var layer in new[] { soft, strong })
        {
            layer?.Texture?.Dispose();
            layer?.Object.Destroy();
        }
    }
}
