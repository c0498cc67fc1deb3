/*
 * Draws a 100 by 60 picture with a green glow behind it and reads pixels back to see where the
 * light lands. xUnit makes a new instance for each test, so the constructor builds the camera,
 * picture and glow afresh. A test then changes one of them, draws or runs frames, and checks
 * colours or child objects.
 */
namespace Hollix.Tests;

using System.Numerics;

public class SpriteGlowTests : DrawingTest
{
    readonly MapSprite picture;
    readonly SpriteGlow glow;

    public SpriteGlowTests()
    {
        Shader.Index(Kit.Content);
        var camera = Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        (camera.Size, camera.Background) = (540 * MapPlane.DrawingScale, Color.Black);
        // In the middle of the screen, one pixel for each of the drawing.
        var thing = Scenes.Persistent.Add(new SceneObject("thing"));
        thing.Add<DrawGroup>();
        picture = thing.Add<MapSprite>();
        picture.Sprite = Sprite(default, [.. Enumerable.Repeat(new string('w', 100), 60)]);
        glow = thing.Add<SpriteGlow>();
        (glow.GlowColor, glow.Size) = (new Color(0, 1, 0), 20 * MapPlane.DrawingScale);
    }

    [Fact]
    public void Light_lies_behind_the_picture_and_follows_it()
    {
        Draw();
        Sees(960, 540, SkiaSharp.SKColors.White);
        // The picture reaches 50 pixels from its middle, so 54 is 4 pixels outside it and within
        // the glow's 20, while 75 lies 5 pixels past the light.
        Assert.InRange(At(960 + 54, 540).Green, 100, 255);
        Assert.Equal(0, At(960 + 54, 540).Red);
        Sees(960 + 75, 540, Black);

        picture.Transform.LocalPosition += new Vector3(200 * MapPlane.DrawingScale, 0, 0);
        Draw();
        Sees(960 + 54, 540, Black);
        Assert.InRange(At(1160 + 54, 540).Green, 100, 255);

        picture.Enabled = false;
        Draw();
        Sees(1160 + 54, 540, Black);
    }

    [Fact]
    public void A_band_of_light_crosses_the_picture()
    {
        picture.Sprite = Sprite(default, [.. Enumerable.Repeat(new string('b', 100), 60)]);
        glow.Animations = GlowAnimation.Sweep;
        (glow.Animation.sweep.angle, glow.Animation.useUnscaledTime) = (0, false);
        // With a sweep of one second, the band is near the middle at about 0.47. The blue picture
        // has no green of its own, so green there comes from the band.
        glow.Animation.sweep.duration = 1;
        while (FrameTime.Now < 0.47) Run();
        Draw();
        Assert.True(At(960, 540).Green > 100, At(960, 540).ToString());
        Sees(960 - 45, 540, Blue);
    }

    [Fact]
    public void A_copy_has_layers_of_its_own_and_they_go_with_the_glow()
    {
        var copy = picture.Object.Copy(null);
        Scenes.Persistent.Add(copy);
        Run();
        // Two names, not four: the copy makes its own layers and doesn't also carry those of the
        // first object.
        Assert.Equal(["SpriteGlow Back", "SpriteGlow Front"], copy.Children.Select(c => c.Name));
        glow.Enabled = false;
        Assert.Empty(picture.Object.Children);
        glow.Enabled = true;
        Assert.Equal(2, picture.Object.Children.Count);
    }
}
