namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSCopperKettle.Start;
using NSCopperKettle.View;
using SkiaSharp;

public sealed class GlowTests : IDisposable
{
    readonly Engine engine = new();
    readonly SceneObject canvas = new("canvas", rect: true);

    public GlowTests()
    {
        Log.Output = null;
        Screen.Resize(1920, 1080);
        (App.ContentFolder, App.CacheFolder) = (CopperKettle.Hosting.GameHost.ContentFolder, Path.GetTempPath());
        GameStart.LoadContent();
        canvas.Add<ScreenCanvas>();
        Scenes.Persistent.Add(canvas);
    }

    public void Dispose() => engine.Dispose();

    UIGlow Make(float width, float height, Action<UIGlow>? set = null, string sprite = "card")
    {
        var thing = new SceneObject("thing", rect: true);
        thing.Rect.SizeDelta = new Vector2(width, height);
        var image = thing.Add<Image>();
        (image.Sprite, image.Material, image.KeepAspect, image.Type) = (Sprites.Find(sprite), Materials.Find("UIGlow"), false, ImageType.Simple);
        var glow = thing.Add<UIGlow>();
        set?.Invoke(glow);
        thing.SetParent(canvas, keepWorld: false);
        return glow;
    }

    SKBitmap Draw()
    {
        engine.Step(0.02);
        var picture = new SKBitmap(new SKImageInfo(1920, 1080));
        using var surface = SKSurface.Create(picture.Info, picture.GetPixels());
        engine.Draw(surface.Canvas);
        return picture;
    }

    [Theory]
    [InlineData(200, 100, 20, 120, 70)]
    [InlineData(1000, 1000, 20, 512, 512)]
    [InlineData(10, 10, 1, 12, 12)]
    public void Soft_glows_need_only_a_small_picture(float width, float height, float size, int texelsWide, int texelsHigh)
    {
        using var picture = GlowRenderUtility.CreateGlowTexture();
        var layout = new GlowLayout
        {
            RectSize = new Vector2(width, height), InnerKnots = new Vector4(width, width, height, height), UKnots = new Vector4(0, 1, 1, 1),
            VKnots = new Vector4(0, 1, 1, 1), Extent = size, Texture = Sprites.Find("card")!.Texture,
        };
        Assert.True(GlowRenderUtility.Bake(picture, layout, 1));
        Assert.Equal((texelsWide, texelsHigh), (picture.Width, picture.Height));
        Assert.False(GlowRenderUtility.Bake(picture, layout with { RectSize = Vector2.Zero }, 1));
    }

    [Fact]
    public void Light_lies_around_the_shape_and_fades_with_it()
    {
        var glow = Make(200, 100, g => (g.Size, g.GlowColor) = (40, new Color(1, 0, 0)));
        using var lit = Draw();
        Assert.InRange(lit.GetPixel(960 + 105, 540).Red, 120, 255);
        Assert.InRange(lit.GetPixel(960 + 130, 540).Red, 1, 90);
        Assert.Equal(0, lit.GetPixel(960 + 145, 540).Red);
        Assert.True(lit.GetPixel(960, 540).Green > 200);
        glow.Require<Image>().Color = Color.White.WithAlpha(0.1f);
        using var faded = Draw();
        Assert.InRange(faded.GetPixel(960 + 105, 540).Red, 1, 30);
        glow.Enabled = false;
        using var dark = Draw();
        Assert.Equal(0, dark.GetPixel(960 + 105, 540).Red);
    }

    [Fact]
    public void Only_another_shape_needs_another_picture()
    {
        var glow = Make(200, 100, g => g.Animations = GlowAnimation.Pulse | GlowAnimation.Orbit);
        Draw().Dispose();
        Assert.Equal(1, glow.Bakes);
        for (var i = 0; i < 3; i++)
        {
            glow.Rect.AnchoredPosition += new Vector2(50, 0);
            glow.GlowColor = Color.White;
            Draw().Dispose();
        }
        Assert.Equal(1, glow.Bakes);
        glow.Rect.SizeDelta = new Vector2(300, 100);
        Draw().Dispose();
        glow.Rebake();
        Draw().Dispose();
        Assert.Equal(3, glow.Bakes);
    }

    [Theory]
    [InlineData(0, -0.9f)]
    [InlineData(0.4f, 0)]
    [InlineData(0.8f, 0.9f)]
    [InlineData(1.5f, 2.7f)]
    public void A_sweep_crosses_and_rests_outside(float time, float place)
    {
        var animator = new GlowAnimator { animations = GlowAnimation.Sweep };
        (animator.sweep.angle, animator.sweep.width) = (0, 0.12f);
        animator.Evaluate(time, Color.White, new Vector2(200, 100), 20);
        Assert.Equal(place, animator.SweepValues.X, 3);
    }

    [Fact]
    public void Animations_multiply_their_light_and_follow_the_clock()
    {
        var animator = new GlowAnimator { animations = GlowAnimation.Pulse };
        animator.Evaluate(0, Color.White, default, 0);
        Assert.Equal((0.35f, 0f), (animator.IntensityFactor, animator.SpreadOffset));
        animator.Evaluate(0.625f, Color.White, default, 0);
        Assert.Equal((1f, 0.25f), (animator.IntensityFactor, animator.SpreadOffset));
        animator.animations |= GlowAnimation.Heartbeat;
        animator.Evaluate(0.625f, Color.White, default, 0);
        Assert.InRange(animator.IntensityFactor, 0.3f, 0.35f);

        animator.animations = GlowAnimation.ColorCycle;
        animator.Evaluate(3.9f, Color.White.WithAlpha(0.5f), default, 0);
        var wrapped = animator.CycledColor!.Value;
        Assert.Equal((0.7f, 0.5f), (MathF.Round(wrapped.R, 2), wrapped.A));
        animator.colorCycle.pingPong = true;
        animator.Evaluate(3.9f, Color.White, default, 0);
        Assert.Equal(animator.colorCycle.gradient!.Evaluate(0.7f).R, animator.CycledColor!.Value.R, 3);

        animator.animations = GlowAnimation.Flicker;
        var values = Enumerable.Range(0, 200).Select(i =>
        {
            animator.Evaluate(i * 0.05f, Color.White, default, 0);
            return animator.IntensityFactor;
        }).ToArray();
        Assert.True(values.Min() >= 0.4f && values.Max() <= 1 && values.Max() - values.Min() > 0.25f, $"{values.Min()} {values.Max()}");
    }
}
