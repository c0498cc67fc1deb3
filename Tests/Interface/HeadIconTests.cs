namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSCopperKettle.View;
using SkiaSharp;

public sealed class HeadIconTests : ShopGame
{
    CharacterHeadIcon Make()
    {
        var place = new SceneObject("icon", Game.Object("Popups"), rect: true);
        place.Rect.SizeDelta = new Vector2(200);
        return place.Add<CharacterHeadIcon>();
    }

    static Figure? Shown(CharacterHeadIcon icon) => icon.Object.Find("Viewport")?.First<Figure>();

    [Fact]
    public void The_last_one_asked_for_is_shown_framed_on_her_head()
    {
        var icon = Make();
        icon.SetBackground("cIrClE", Color.White, Vector2.Zero, 1.2f);
        Assert.Equal(new Vector2(240), icon.Object.Find("Background")!.Rect.Size);
        icon.Setup("Colette");
        icon.Setup("Emma");
        Game.Run(0.3);
        var figure = Shown(icon)!;
        Assert.Equal("Emma", figure.Person);
        Assert.Single(icon.Object.Find("Viewport")!.Children);
        var head = figure.FindBone("head")!.Position * figure.MeshScale + figure.MeshOffset;
        var inIcon = icon.Rect.FromScreen(figure.Transform.ToScreen(head));
        Assert.True(inIcon.Y is < 0 and > -100 && MathF.Abs(inIcon.X) < 40, inIcon.ToString());
        icon.Clear();
        Assert.Null(Shown(icon));
    }

    [Fact]
    public void A_given_frame_fills_the_icon_and_a_new_figure_takes_the_tint()
    {
        var icon = Make();
        icon.CrossFadeTint(new Color(0.5f, 0.5f, 0.5f), 0, true, true, true);
        icon.SetFrame(new Vector2(0, 5), 2);
        icon.Setup("Blair");
        Game.Run(0.3);
        var figure = Shown(icon)!;
        Assert.Equal(0.5f, figure.Color.R);
        var (low, high) = (At(new Vector2(-1, 4)), At(new Vector2(1, 6)));
        Assert.True((low - new Vector2(-100)).Length() < 1 && (high - new Vector2(100)).Length() < 1, $"{low} {high}");

        Vector2 At(Vector2 point) => icon.Rect.FromScreen(figure.Transform.ToScreen(point * figure.MeshScale + figure.MeshOffset));
    }

    [Fact]
    public void Another_background_keeps_its_colour_while_the_button_is_still_pressed()
    {
        var icon = Make();
        icon.SetBackground("card", new Color(1, 0, 0), Vector2.Zero, 1);
        icon.CrossFadeTint(new Color(0.5f, 0.5f, 0.5f), 0.1f, true, true, true);
        icon.SetBackground("card", new Color(0, 0, 1), Vector2.Zero, 1);
        Game.Run(0.3);
        Assert.Equal(new Color(0, 0, 0.5f), icon.Object.Find("Background")!.Require<Image>().Color);
    }

    [Fact]
    public void She_is_seen_through_the_mask_and_its_openings()
    {
        var ground = new SceneObject("ground", Game.Object("Popups"), rect: true);
        ground.Rect.Stretch();
        ground.Add<Image>().Color = Color.Black;
        var icon = Make();
        icon.SetMask("Circle", Vector2.Zero, 1, null);
        // Close to her cheek, so that she would fill the icon to its corners.
        icon.SetFrame(new Vector2(0.1f, 6.6f), 0.3f);
        icon.Setup("Colette");
        Game.Run(0.3);
        using (var round = SKBitmap.FromImage(Game.Picture()))
        {
            Assert.NotEqual(SKColors.Black, round.GetPixel(960, 540));
            Assert.Equal(SKColors.Black, round.GetPixel(960 + 90, 540 - 90));
            Assert.Equal(SKColors.Black, round.GetPixel(960, 540 - 110));
        }

        // One that reaches over the edge, but not further than a quarter of the icon.
        icon.SetMask("Circle", Vector2.Zero, 1, [new(new Vector2(50, 100), new Vector2(100, 200), false)]);
        Game.Run(0.1);
        using var open = SKBitmap.FromImage(Game.Picture());
        Assert.NotEqual(SKColors.Black, open.GetPixel(960 + 90, 540 - 90));
        Assert.NotEqual(SKColors.Black, open.GetPixel(960 + 50, 540 - 140));
        Assert.Equal(SKColors.Black, open.GetPixel(960 + 50, 540 - 160));
        Assert.Equal(SKColors.Black, open.GetPixel(960 - 90, 540 - 90));
    }

    [Fact]
    public void A_glow_lies_around_the_background_and_goes_when_it_is_not_wanted()
    {
        var ground = new SceneObject("ground", Game.Object("Popups"), rect: true);
        ground.Rect.Stretch();
        ground.Add<Image>().Color = Color.Black;
        var icon = Make();
        icon.SetBackground("card", Color.White, Vector2.Zero, 1);
        icon.SetGlow(true, new Color(1, 0, 0), 30, 0.2f, 1, GlowAnimation.None, null);
        Assert.Equal(["Glow", "Background", "MaskSprite", "Mask"], icon.Object.Children.Select(c => c.Name));
        Game.Run(0.1);
        using (var lit = SKBitmap.FromImage(Game.Picture()))
        {
            Assert.InRange(lit.GetPixel(960 + 105, 540).Red, 150, 255);
            Assert.Equal(0, lit.GetPixel(960 + 105, 540).Green);
            Assert.InRange(lit.GetPixel(960, 540).Green, 200, 255);
        }

        icon.SetGlow(true, Color.White, 0, 0.2f, 1, GlowAnimation.None, null);
        Game.Run(0.1);
        using var dark = SKBitmap.FromImage(Game.Picture());
        Assert.Equal(SKColors.Black, dark.GetPixel(960 + 105, 540));
    }
}
