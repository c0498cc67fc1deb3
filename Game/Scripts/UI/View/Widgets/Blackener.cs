namespace NSCopperKettle.View;

using System.Collections;
using NSCopperKettle.Base;
using Quillet.View;

/// <summary>
/// The ground behind a window: a blurred picture of what lies behind, taken when the window opens or anew every frame. It works
/// on a small picture, whatever the size of the screen.
/// </summary>
public sealed class Blackener : UIView
{
    const int HorizontalPass = 0, VerticalPass = 1, DimmingPass = 2;

    /// <summary>How far one pass of the shader spreads a point, in pixels.</summary>
    const float ShaderSpread = 1.64f;

    static readonly List<Blackener> activeInstances = [];

    [Authored, Optional] Shader? blurShader;
    [Authored] bool realtime;
    [Authored, Optional] RectTransform? windowRoot;
    /// <summary>1 leaves the picture as bright as it is.</summary>
    [Authored] float dimm = 1, blurSize = 1;
    /// <summary>Of the blurred picture, in pixels.</summary>
    [Authored] int width = 480;
    [Authored] int iterations = 3;

    Material? blurMaterial;
    OffscreenTarget? blurredTexture;
    RawImage rawImage;
    SceneObject window;
    /// <summary>The picture was taken while some of what lies behind was still being painted.</summary>
    bool isEarly;

    protected override void WhenCreated()
    {
        rawImage = Require<RawImage>();
        rawImage.IsSolid = true;
        window = windowRoot?.Object ?? Object.Parent!;
        if (blurShader == null) Log.Error("[Blackener] Blur shader is not assigned. Drag the GaussianBlur shader into the Inspector.");
        else blurMaterial = new Material("Blur", blurShader);
    }

    protected override void WhenEnabled()
    {
        rawImage.Enabled = false;
        if (!activeInstances.Contains(this)) activeInstances.Add(this);
        if (blurMaterial != null) Run(Begin());
    }

    IEnumerator Begin()
    {
        yield return null;
        // Nobody sees a window under a story, and there is no shop to be taken before its end.
        while (Camera.Main == null && ScreenCanvas.InFrontOf(Object).Any(inFront => inFront.First<StoryScreen>() != null)) yield return null;
        var isBeside = Renderer.PaintsBeside && !realtime;
        PanelGround.Finish();
        // Some of what lies behind may just have come into sight itself.
        isEarly = Renderer.IsPaintingBeside;
        if (isBeside) yield return CaptureBeside();
        else Capture();
        rawImage.Enabled = true;
        rawImage.Color = Color.White.WithAlpha(0);
        rawImage.TweenAlpha(1, Theme.Current.Seconds("dim"));
        if (!isEarly || realtime) yield break;
        while (Renderer.IsPaintingBeside) yield return null;
        if (isBeside) yield return CaptureBeside();
        else Capture();
    }

    IEnumerator CaptureBeside()
    {
        var coming = OffscreenTarget.ScreenBeside(width, HeightFor(width, Screen.Width, Screen.Height), Hidden);
        // Behind a large scene pictures are put away, and only this one asks for them again.
        isEarly |= Renderer.IsPaintingBeside;
        while (!coming.IsCompleted) yield return null;
        using var screen = coming.Result;
        Show(sharp => sharp.Take(screen));
    }

    protected override void AfterFrame()
    {
        if (realtime && blurredTexture != null) Capture();
    }

    /// <summary>Another screen shows another part of the scene.</summary>
    protected override void WhenResized()
    {
        if (blurredTexture?.Height is { } height && height != HeightFor(width, Screen.Width, Screen.Height)) Capture();
    }

    public static int HeightFor(int width, int screenWidth, int screenHeight) => (int)Math.Round((double)((float)width * screenHeight / screenWidth));

    /// <summary>What doesn't belong to the picture: whoever speaks in front of the window, the window itself, and others that opened after it.</summary>
    SceneObject[] Hidden =>
        [.. ScreenCanvas.InFrontOf(Object), .. activeInstances.Select(b => b.Object), .. activeInstances.SkipWhile(b => b != this).Select(b => b.window)];

    void Capture()
    {
        Show(sharp => sharp.TakeScreen(Hidden));
        isEarly |= Renderer.IsPaintingBeside;
    }

    void Show(Action<OffscreenTarget> take)
    {
        var height = HeightFor(width, Screen.Width, Screen.Height);
        blurredTexture ??= new OffscreenTarget("Backdrop", width, height);
        blurredTexture.Resize(width, height);
        using OffscreenTarget sharp = new("Backdrop", width, height), other = new("Backdrop", width, height);
        take(sharp);
        Blur(sharp, other, blurredTexture);
        rawImage.Texture = blurredTexture;
    }

    void Blur(OffscreenTarget picture, OffscreenTarget spare, OffscreenTarget result)
    {
        if (!Renderer.HasCard)
        {
            result.TakeBlurred(picture, ShaderSpread * blurSize * MathF.Sqrt(iterations), dimm);
            return;
        }
        blurMaterial!.Set("_BlurSize", blurSize);
        for (var i = 0; i < iterations; i++)
        {
            spare.Take(picture, blurMaterial, HorizontalPass);
            picture.Take(spare, blurMaterial, VerticalPass);
        }
        if (IsOne(dimm))
        {
            result.Take(picture);
            return;
        }
        blurMaterial.Set("_Dimming", dimm);
        result.Take(picture, blurMaterial, DimmingPass);
    }

    static bool IsOne(float value) => MathF.Abs(1 - value) < Math.Max(0.000001f * Math.Max(MathF.Abs(value), 1), float.Epsilon * 8);

    protected override void WhenDisabled()
    {
        activeInstances.Remove(this);
        if (blurredTexture is not { } last) return;
        blurredTexture = null;
        // The window is still to be pictured for its way out, with the ground it had.
        MainThread.Post(() =>
        {
            if (rawImage.Texture == last) rawImage.Texture = null;
            last.Dispose();
        });
    }
}
