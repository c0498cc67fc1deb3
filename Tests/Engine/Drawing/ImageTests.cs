namespace Hollix.Tests;

using System.Numerics;
using SkiaSharp;

public class ImageTests : DrawingTest
{
    Image Show(Sprite? sprite, float left = 100, float top = 100, float width = 100, float height = 100)
    {
        var image = Picture("image", Canvas, left, top, width, height).Require<Image>();
        image.Sprite = sprite;
        return image;
    }

    [Fact]
    public void A_frame_keeps_its_corners_and_stretches_its_middle()
    {
        Show(Sprite(new Vector4(2, 2, 2, 2), "rrbbrr", "rrbbrr", "bbggbb", "bbggbb", "rrbbrr", "rrbbrr"), width: 300, height: 80);
        Draw();
        Sees(100, 100, Red);
        Sees(101, 101, Red);
        Sees(104, 101, Blue);
        Sees(397, 101, Blue);
        Sees(399, 179, Red);
        Sees(250, 140, Lime);
        Sees(400, 140, Black);
    }

    [Theory]
    [InlineData(FillOrigin.Left, 110, 190)]
    [InlineData(FillOrigin.Right, 190, 110)]
    public void A_filled_picture_shows_its_part(FillOrigin origin, int shown, int hidden)
    {
        var image = Show(White);
        (image.Type, image.FillOrigin, image.FillAmount) = (ImageType.Filled, origin, 0.5f);
        Draw();
        Sees(shown, 150, SKColors.White);
        Sees(hidden, 150, Black);
    }

    [Fact]
    public void A_clock_fills_from_the_top_to_the_right()
    {
        var image = Show(White);
        (image.Type, image.FillOrigin, image.FillAmount) = (ImageType.Filled, FillOrigin.Clockwise, 0.25f);
        Draw();
        Sees(180, 120, SKColors.White);
        Sees(120, 120, Black);
        Sees(180, 180, Black);
    }

    [Fact]
    public void Tiles_repeat_and_pictures_keep_their_shape()
    {
        Show(Sprite(default, "rrrrrrrrrrbbbbbbbbbb")).Type = ImageType.Tiled;
        var wide = Show(White, left: 300, width: 200);
        Draw();
        Sees(105, 150, Red);
        Sees(115, 150, Blue);
        Sees(125, 150, Red);
        Sees(340, 150, Black);
        Sees(360, 150, SKColors.White);
        wide.KeepAspect = false;
        Draw();
        Sees(340, 150, SKColors.White);
    }

    [Fact]
    public void Colours_are_tinted_greyed_and_faded()
    {
        Show(White).Color = new Color(1, 0.5f, 0);
        Show(Sprite(default, "rr", "rr"), left: 300).Material = Material.Grey;
        var faded = Show(White, left: 500);
        faded.Object.Add<OpacityGroup>().Alpha = 0.5f;
        faded.Color = new Color(1, 1, 1, 0.5f);
        Draw();
        Sees(150, 150, new SKColor(255, 128, 0));
        Sees(350, 150, new SKColor(76, 76, 76));
        Sees(550, 150, new SKColor(64, 64, 64));
    }

    [Fact]
    public void A_mirrored_parent_mirrors_pictures()
    {
        var image = Show(Sprite(default, "rb", "rb"));
        image.Rect.Pivot = new Vector2(0.5f);
        image.Rect.LocalScale = new Vector3(-1, 1, 1);
        Draw();
        Sees(60, 110, Blue);
        Sees(140, 110, Red);
    }

    [Fact]
    public void Clips_and_masks_hide_what_lies_outside()
    {
        var window = Box("window", Canvas, 100, 100, 100, 100);
        window.Add<RectClip>().Padding = new Vector4(0, 0, 0, 50);
        Picture("inside", window, width: 300, height: 300);

        var mask = Picture("mask", Canvas, 300, 100, 100, 100);
        mask.Require<Image>().Sprite = Sprite(default, "w.", "w.");
        mask.Add<MaskShape>();
        Picture("below", mask, width: 300, height: 300).Require<Image>().Color = new Color(0, 0, 1);
        Draw();
        Sees(150, 140, SKColors.White);
        Sees(150, 160, Black);
        Sees(210, 140, Black);
        Sees(310, 150, Blue);
        Sees(390, 150, Black);
    }

    sealed class Broken : Graphic
    {
        protected internal override void Draw(Painter painter)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(SKRect.Empty);
            throw new InvalidOperationException("no ink");
        }
    }

    [Fact]
    public void What_cannot_be_drawn_is_told_once_and_hides_nothing_else()
    {
        var lines = new List<string>();
        Log.Written += line => lines.Add(line.Text);
        Box("broken", Canvas).Add<Broken>();
        Show(White);
        Draw();
        Sees(150, 150, SKColors.White);
        Assert.Contains("no ink", Assert.Single(lines));
    }
}
