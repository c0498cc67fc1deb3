namespace Hollix.Tests;

using System.Numerics;
using Hollix.Desktop;
using SkiaSharp;

public class GlowTests : DrawingTest
{
    public GlowTests() => Shader.Index(Kit.Content);

    (Image Image, UIGlow Glow) Glowing(float left = 100, float top = 100, float width = 200, float height = 100)
    {
        var image = Picture("glowing", Canvas, left, top, width, height).Require<Image>();
        (image.Sprite, image.KeepAspect, image.Material) = (White, false, Materials.Find("UI/Glow"));
        var glow = image.Object.Add<UIGlow>();
        (glow.GlowColor, glow.Spread) = (new Color(0, 1, 0), 0);
        return (image, glow);
    }

    [Fact]
    public void Light_fades_around_the_picture_and_goes_with_it()
    {
        var (image, glow) = Glowing();
        Draw();
        Sees(200, 150, SKColors.White);
        Assert.True(At(200, 95).Green > At(200, 88).Green && At(200, 88).Green > 20 && At(200, 95).Green > 120, $"{At(200, 95)} {At(200, 88)}");
        Sees(200, 78, Black);

        image.Color = image.Color.WithAlpha(0.5f);
        var before = At(200, 95).Green;
        Draw();
        Assert.InRange(At(200, 95).Green, before / 2 - 3, before / 2 + 3);

        // On a button that can't be pressed.
        image.Dim(true);
        Draw();
        Assert.InRange(At(200, 95).Green, before * 0.225 - 3, before * 0.225 + 3);
        image.Dim(false);

        glow.InheritSourceAlpha = false;
        image.Color = Color.White.WithAlpha(0);
        Draw();
        Assert.InRange(At(200, 95).Green, before - 3, before + 3);
        Sees(200, 150, Black);

        glow.Enabled = false;
        Draw();
        Sees(200, 95, Black);
    }

    [Fact]
    public void Light_on_the_inner_edge_is_seen_as_soon_as_it_is_switched_on()
    {
        var (_, glow) = Glowing();
        (glow.Mode, glow.Enabled) = (GlowMode.Inner, false);
        Draw();
        Sees(102, 150, SKColors.White);
        glow.Enabled = true;
        Assert.True(Engine.NeedsDraw);
        Draw();
        Assert.InRange(At(102, 150).Red, 0, 200);
    }

    [Fact]
    public void With_a_graphics_card_the_light_is_made_there()
    {
        using var card = new BlindCard(1920, 1080);
        var (image, glow) = Glowing();
        Engine.Step(0.02);
        card.Show(Engine);
        Assert.True(glow.GetModifiedMaterial(image.Material)!.GetTexture(GlowRenderUtility.GlowTextureId)!.Image!.IsTextureBacked);
    }

    [Fact]
    public void A_sign_on_the_map_takes_no_more_pixels_than_are_seen()
    {
        var map = Scenes.Persistent.Add(new SceneObject("map"));
        map.Add<DrawGroup>();
        map.Transform.LocalScale = new Vector3(MapPlane.DrawingScale);
        var camera = Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        (camera.Size, camera.Background) = (540 * MapPlane.DrawingScale, Color.Black);
        var (image, _) = Glowing();
        image.Object.SetParent(map, keepWorld: false);
        image.Transform.LocalPosition = Vector3.Zero;
        var before = GC.GetAllocatedBytesForCurrentThread();
        Draw();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000_000);
        var middle = image.Rect.Middle();
        Assert.InRange(At((int)middle.X + 105, (int)(Screen.Height - middle.Y)).Green, 100, 254);
    }

    [Theory]
    [InlineData(ImageType.Sliced, true)]
    [InlineData(ImageType.Simple, false)]
    public void The_light_of_a_stretched_frame_keeps_to_its_edges(ImageType type, bool isLit)
    {
        // Its left edge is empty: one unit wide, or an eighth of the picture.
        var (image, _) = Glowing();
        (image.Sprite, image.Type) = (Sprite(new Vector4(2), [.. Enumerable.Repeat(".wwwwwww", 8)]), type);
        Draw();
        Assert.Equal(isLit, At(96, 150).Green > 100);
        Assert.True(At(304, 150).Green > 100);
    }

    [Fact]
    public void Only_another_shape_is_blurred_anew()
    {
        var (image, glow) = Glowing();
        glow.Animations = GlowAnimation.Pulse | GlowAnimation.Orbit;
        for (var i = 0; i < 3; i++)
        {
            image.Rect.AnchoredPosition += new Vector2(50, 0);
            glow.GlowColor = Color.White;
            Draw();
        }
        Assert.Equal(1, glow.Bakes);
        image.Rect.SizeDelta = new Vector2(300, 100);
        Draw();
        Assert.Equal(2, glow.Bakes);
        image.Sprite = Sprite(default, "rr", "rr");
        Draw();
        Assert.Equal(3, glow.Bakes);
        glow.Rebake();
        Draw();
        Assert.Equal(4, glow.Bakes);
    }

    [Fact]
    public void A_copy_glows_by_itself()
    {
        var (image, glow) = Glowing();
        glow.Animation.pulse.frequency = 3;
        var copy = image.Object.Copy(Canvas).Require<UIGlow>();
        (copy.GlowColor, copy.Animation.pulse.frequency) = (Color.White, 1);
        Assert.Equal((new Color(0, 1, 0), 3f), (glow.GlowColor, glow.Animation.pulse.frequency));
    }

    [Theory]
    [InlineData(200, 100, 20, 120, 70)]
    [InlineData(1000, 1000, 20, 512, 512)]
    [InlineData(10, 10, 1, 12, 12)]
    public void A_soft_glow_needs_only_a_small_picture(float width, float height, float size, int texelsWide, int texelsHigh)
    {
        using var picture = GlowRenderUtility.CreateGlowTexture();
        var layout = new GlowLayout
        {
            RectSize = new Vector2(width, height),
            InnerKnots = new Vector4(width, width, height, height),
            UKnots = new Vector4(0, 1, 1, 1),
            VKnots = new Vector4(0, 1, 1, 1),
            Extent = size,
            Texture = White.Texture,
        };
        Assert.True(GlowRenderUtility.Bake(picture, layout, 1));
        Assert.Equal((texelsWide, texelsHigh), (picture.Width, picture.Height));
        Assert.False(GlowRenderUtility.Bake(picture, layout with { RectSize = Vector2.Zero }, 1));
        Assert.False(GlowRenderUtility.Bake(picture, layout with { Texture = null }, 1));
    }

    /// <summary>Puts the shader itself in the place of what stands for it in memory, which knows it by its name.</summary>
    sealed class Slowly : Component, IMaterialModifier
    {
        public Material? GetModifiedMaterial(Material? material)
        {
            var slow = material!.Copy();
            slow.Shader = Shader.Compile("Slowly", File.ReadAllText(Path.Combine(Kit.Content, "Interface/Shaders/UI/Glow.sksl")));
            return slow;
        }
    }

    [Theory]
    [InlineData(GlowMode.Both, GlowAnimation.None, 0.3f)]
    [InlineData(GlowMode.Outer, GlowAnimation.Orbit, 0)]
    [InlineData(GlowMode.Both, GlowAnimation.Sweep, 0.5f)]
    public void It_looks_the_same_with_a_graphics_card_and_without(GlowMode mode, GlowAnimation animation, float additive)
    {
        Kit.Use();
        var (image, glow) = Glowing(100, 100, 120, 120);
        (image.Sprite, glow.Mode, glow.Additive, glow.Animations) = (Sprites.Find("rarity-epic"), mode, additive, animation);
        glow.Animation.useUnscaledTime = false;
        Run(0.4);
        SKColor[] Look()
        {
            Draw();
            return [.. from y in Enumerable.Range(70, 180) from x in Enumerable.Range(70, 180) select At(x, y)];
        }

        FrameTime.Scale = 0;
        var quick = Look();
        image.Object.Add<Slowly>();
        var shaded = Look();
        Assert.True(quick.Distinct().Count() > 300);
        var differences = quick.Zip(shaded, (a, b) => Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)))).ToArray();
        Assert.True(differences.Max() <= 12 && differences.Average() < 0.5, $"up to {differences.Max()}, on average {differences.Average():0.00}");
    }
}
