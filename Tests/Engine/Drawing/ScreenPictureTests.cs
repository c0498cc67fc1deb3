namespace Hollix.Tests;

using System.Numerics;
using Hollix.Desktop;
using SkiaSharp;

public class ScreenPictureTests : DrawingTest
{
    public ScreenPictureTests() => Kit.Use();

    [Fact]
    public void Only_what_changed_is_drawn()
    {
        Picture("back", Canvas, 0, 0, 1920, 1080).Require<Image>().Color = new Color(0, 0, 1);
        var piece = Picture("piece", Canvas, 100, 100);
        Draw();
        using var bitmap = new SKBitmap(new SKImageInfo(1920, 1080));
        using var canvas = new SKCanvas(bitmap);
        var picture = new ScreenPicture();
        Assert.Equal(SKRectI.Create(1920, 1080), Engine.Draw(canvas, picture).Single());
        Assert.Empty(Engine.Draw(canvas, picture));
        piece.Rect.AnchoredPosition += new Vector2(10, 0);
        var part = Engine.Draw(canvas, picture).Single();
        Assert.InRange(part.Width, 110, 116);
        Assert.InRange(part.Height, 100, 106);
    }

    [Fact]
    public void A_component_that_is_added_later_asks_for_a_picture()
    {
        var box = Box("box", Canvas, 100, 100);
        Draw();
        Assert.False(Engine.NeedsDraw);
        box.Add<Image>();
        Assert.True(Engine.NeedsDraw);
    }

    /// <summary>A window that opens on its second page hides the first one at once.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Only_what_was_seen_is_seen_leaving(bool isDrawn, int pictures)
    {
        var page = Picture("page", Canvas);
        Draw();
        page.Add<Entrance>();
        if (isDrawn) Draw();
        page.SetActive(false);
        Assert.Equal(pictures, Afterimage.Shown.Count);
    }

    [Fact]
    public void What_comes_at_once_and_leaves_with_a_movement_is_seen_whole_and_once()
    {
        var line = Picture("line", Canvas);
        Tween.Float(line, 0, 1, 0, _ => { }).OnEnd(() => line.Add(new Entrance { Seconds = 0, Offset = new Vector2(400, 0) }));
        Draw();
        Sees(50, 50, SKColors.White);
        line.SetActive(false);
        Draw();
        Run(0.08);
        Draw();
        Sees(50, 50, SKColors.Black);
        line.SetActive(true);
        Assert.Empty(Afterimage.Shown);
    }

    [Fact]
    public void What_is_shown_again_lies_in_front_as_long_as_it_is_there()
    {
        var part = Picture("part", Canvas, 100, 100);
        part.Require<Image>().Color = new Color(0, 1, 0);
        Picture("cover", Canvas, 0, 0, 300, 300).Require<Image>().Color = new Color(0, 0, 1);
        Box("again", Canvas).Add<ShownAgain>().Parts = [part];
        Draw();
        Sees(150, 150, Lime);
        part.SetActive(false);
        Draw();
        Sees(150, 150, Blue);
    }

    [Fact]
    public void In_a_window_no_frame_waits_for_a_large_picture()
    {
        Renderer.IsLive = true;
        using var ready = new ManualResetEventSlim();
        Box("large", Canvas, 100, 100, 1200, 900).Add<Image>().Sprite = new Sprite("slow", new SlowArt(ready));
        Engine.Step(0.02);
        using var bitmap = new SKBitmap(new SKImageInfo(1920, 1080));
        using var canvas = new SKCanvas(bitmap);
        var picture = new ScreenPicture();
        Engine.Draw(canvas, picture);
        Assert.Equal(Black, bitmap.GetPixel(550, 550));
        Assert.True(picture.LacksGround);
        ready.Set();
        for (var start = Environment.TickCount64; Engine.NeedsDraw && Environment.TickCount64 - start < 20_000; Thread.Sleep(1)) Engine.Draw(canvas, picture);
        Assert.Equal(Lime, bitmap.GetPixel(550, 550));
        Assert.False(picture.LacksGround);
    }

    [Fact]
    public void With_a_graphics_card_none_does_either()
    {
        using var card = new BlindCard(1920, 1080);
        Renderer.IsLive = true;
        using var ready = new ManualResetEventSlim();
        Box("large", Canvas, 100, 100, 1200, 900).Add<Image>().Sprite = new Sprite("slow", new SlowArt(ready));
        Engine.Step(0.02);
        card.Show(Engine);
        Assert.True(Renderer.LacksGround);
        ready.Set();
        for (var start = Environment.TickCount64; Engine.NeedsDraw && Environment.TickCount64 - start < 20_000; Thread.Sleep(1)) card.Show(Engine);
        Assert.False(Renderer.LacksGround);
    }

    [Fact]
    public void What_the_program_drew_stays_while_it_is_painted_at_its_size()
    {
        Renderer.IsLive = true;
        using var target = new OffscreenTarget("drawn", 64, 64);
        target.Clear(new Color(0, 1, 0));
        Box("large", Canvas, 100, 100, 1200, 900).Add<RawImage>().Texture = target;
        var piece = Picture("piece", Canvas, 300, 300);
        using var bitmap = new SKBitmap(new SKImageInfo(1920, 1080));
        using var canvas = new SKCanvas(bitmap);
        var picture = new ScreenPicture();
        for (var frame = 0; frame < 5; frame++)
        {
            piece.Rect.AnchoredPosition += new Vector2(10, 0);
            Engine.Step(0.02);
            Engine.Draw(canvas, picture);
            Assert.Equal(Lime, bitmap.GetPixel(295, 350));
        }
    }

    sealed class SlowArt : Artwork
    {
        readonly ManualResetEventSlim ready;

        public SlowArt(ManualResetEventSlim ready) => (this.ready, Size) = (ready, new Vector2(1200, 900));

        internal override void Paint(SKCanvas canvas)
        {
            ready.Wait(5000);
            canvas.Clear(Lime);
        }
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(4, true)]
    public void Whatever_changes_nothing_of_the_old_picture_stays(int seed, bool inWindow)
    {
        Renderer.IsLive = inWindow;
        People.Index(Path.Combine(Kit.Content, "Figures", "Parts"));
        var dice = new Random(seed);
        using var drawn = new OffscreenTarget("drawn", 64, 64);
        var panel = Picture("panel", Canvas, 0, 0, 1920, 1080);
        (panel.Require<Image>().Color, panel.Require<Image>().IsSolid) = (new Color(0, 0.5f, 0), true);
        panel.Add<Entrance>();
        string[] ids = ["gold", "panel-ground", "button-primary", "crystal", "Sword_1_1"];
        var all = new List<SceneObject>();
        for (var i = 0; i < 40; i++)
        {
            var parent = i % 4 == 0 ? Canvas : all[dice.Next(all.Count)];
            var piece = Box($"{i}", parent, dice.Next(parent == Canvas ? 1500 : 80), dice.Next(parent == Canvas ? 800 : 80), dice.Next(30, 200), dice.Next(30, 200));
            if (i % 5 == 4) piece.Add<Label>().Text = $"Piece {i}";
            else if (i % 6 == 1) piece.Add<RawImage>().Texture = drawn;
            else if (i % 6 == 2)
            {
                piece.Add<Image>().IsSolid = true;
                piece.Rect.SizeDelta *= 4;
            }
            else if (i % 13 == 5) piece.Add<Figure>().Person = "Colette";
            else piece.Add<Image>().Sprite = Sprites.Find(ids[dice.Next(ids.Length)]);
            if (i % 4 == 0) piece.Add(new Entrance { ScaleFrom = 0.8f, ScaleTo = 0.9f });
            if (i % 7 == 0) piece.Add<RectClip>();
            if (i % 11 == 5) piece.Add<MaskShape>();
            if (i % 9 == 3) piece.Add<OpacityGroup>().Alpha = 0.7f;
            all.Add(piece);
        }
        Box("again", Canvas).Add<ShownAgain>().Parts = [.. all.Where((_, i) => i % 8 == 3)];
        Draw();
        for (var step = 0; step < 25; step++)
        {
            for (var changes = dice.Next(1, 4); changes > 0; changes--) Change(all[dice.Next(all.Count)], dice);
            if (step % 3 == 0) drawn.Clear(new Color(dice.NextSingle(), 0, 1));
            if (step % 5 == 0) panel.SetActive(!panel.ActiveSelf);
            // What stays the same for a while becomes one picture.
            for (var calm = step % 8 == 7 ? 20 : 0; calm > 0; calm--) Draw();
            Draw();
        }
    }

    static void Change(SceneObject piece, Random dice)
    {
        switch (dice.Next(8))
        {
            case 0: piece.SetActive(!piece.ActiveSelf); break;
            case 1: piece.Rect.Angle = dice.Next(360); break;
            case 2: piece.Rect.LocalScale = new Vector3(dice.NextSingle() + 0.5f, 1, 1); break;
            case 3: piece.MoveToFirst(); break;
            case 4: piece.Rect.SizeDelta = new Vector2(dice.Next(20, 300), dice.Next(20, 300)); break;
            case 5: piece.Require<Graphic>().Color = new Color(dice.NextSingle(), 1, 1, dice.NextSingle()); break;
            case 6 when piece.Get<Label>() is { } label: label.Text += " more"; break;
            default: piece.Rect.AnchoredPosition += new Vector2(dice.Next(-50, 50), dice.Next(-50, 50)); break;
        }
    }
}
