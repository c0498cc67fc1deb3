namespace Hollix.Tests;

using System.Numerics;

public class SpriteTests : DrawingTest
{
    public SpriteTests() => Kit.Use();

    [Theory]
    [InlineData("Gold")]
    [InlineData("button-primary")]
    [InlineData("Sword_1_1")]
    [InlineData("Sword_1_1_Outline")]
    [InlineData("Armor Black")]
    [InlineData("Weapon Rack_Stage 1")]
    [InlineData("Armor Rack_Stage 3")]
    [InlineData("Iron Mine")]
    [InlineData("Oak Bark")]
    [InlineData("CornerBrick")]
    [InlineData("Inn_Token")]
    [InlineData("TimeToTokens_2")]
    [InlineData("breaking low icon")]
    [InlineData("Shop/music-box")]
    public void Ids_of_the_games_tables_lead_to_drawings(string id)
    {
        Assert.True(Sprites.Exists(id));
        Assert.Equal(id, Sprites.Find(id)!.Name);
    }

    [Fact]
    public void An_unknown_id_shows_the_placeholder_and_is_told_once()
    {
        var lines = new List<string>();
        Log.Written += line => lines.Add(line.Text);
        Assert.Equal(Sprites.Missing, Sprites.Find("Nothing Of That Name")!.Name);
        Sprites.Find("Nothing Of That Name");
        Assert.Equal(["Missing sprite id: Nothing Of That Name"], lines);
    }

    [Fact]
    public void Every_id_that_is_written_out_has_its_drawing() => Assert.Empty(Sprites.Mistakes());

    [Fact]
    public void Marks_in_a_drawing_say_how_it_is_used()
    {
        var rack = Sprites.Find("weapon-rack-1")!;
        Assert.Equal(new Vector2(1, 2), rack.Footprint);
        Assert.True(rack.TryGetSlot("1", out var first));
        Assert.True(rack.TryGetSlot("2", out var second));
        Assert.True(first.Middle.X < second.Middle.X && first.Middle.Y > 0);
        Assert.False(rack.TryGetSlot("9", out _));
        Assert.NotEqual(default, Sprites.Find("button-primary")!.Border);
    }

    [Fact]
    public void An_outline_lies_around_its_picture_and_takes_a_colour()
    {
        var image = Picture("outline", Canvas, 0, 0, 256, 256).Require<Image>();
        (image.Sprite, image.Color) = (Sprites.Find("badge-fine_Outline"), new Color(0, 0, 1));
        Draw();
        Assert.Equal(Black, At(128, 128));
        Assert.Contains(Enumerable.Range(0, 128), x => At(x, 128) == Blue);
    }

    [Fact]
    public void What_lies_askew_is_sharp_again_after_it_has_grown()
    {
        var sword = Picture("sword", Canvas, 400, 400, 256, 256);
        var art = (sword.Require<Image>().Sprite = Sprites.Find("Sword_1_1")!).Art;
        art.ForgetAll();
        sword.Transform.Angle = 30;
        // More than can be seen is never made.
        foreach (var (scale, least, most) in new[] { (0.3f, 75, 150), (0.45f, 112, 150), (20, 500, 2100) })
        {
            sword.Transform.LocalScale = new Vector3(scale);
            Draw();
            Assert.InRange(art.Largest!.Width, least, most);
        }
    }

    [Fact]
    public void A_large_drawing_has_no_seams()
    {
        var drawing = Drawing.From("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 80">
              <filter id="soft"><feGaussianBlur stdDeviation="3" /></filter>
              <linearGradient id="dusk" x2="1" y2="1"><stop stop-color="#123" /><stop offset="1" stop-color="#fc9" /></linearGradient>
              <rect width="100" height="80" fill="url(#dusk)" />
              <circle cx="50" cy="40" r="25" fill="#0a8" filter="url(#soft)" />
            </svg>
            """u8.ToArray(), "dusk.svg");
        using var whole = Pixels.Paint(1000, 800, canvas =>
        {
            canvas.Scale(10);
            drawing.Paint(canvas);
        });
        using var large = drawing.Make(1000, 800);
        using var expected = whole.PeekPixels();
        using var seen = large.PeekPixels();
        Assert.Equal(expected.RowBytes, seen.RowBytes);
        Assert.True(Enumerable.Range(0, expected.BytesSize).Max(i => Math.Abs(expected.GetPixelSpan()[i] - seen.GetPixelSpan()[i])) <= 2);
    }

    [Fact]
    public void A_downloaded_picture_that_was_shown_can_be_forgotten()
    {
        Renderer.IsLive = true;
        var shown = Show();
        SpriteMemory.Clear();
        GC.Collect();
        Assert.False(shown.IsAlive);

        WeakReference Show()
        {
            var place = Box("news", Canvas, 100, 100, 400, 400).Add<RawImage>();
            place.Texture = Texture.FromPixels("news", 300, 300, new byte[4 * 300 * 300]);
            Draw();
            var texture = new WeakReference(place.Texture);
            place.Texture = null;
            Draw();
            return texture;
        }
    }

    [Fact]
    public void An_atlas_cuts_named_pictures_from_one()
    {
        byte[] red = [255, 0, 0, 255], blue = [0, 0, 255, 255];
        var atlas = SpriteAtlas.Read("fair", Texture.FromPixels("fair", 2, 1, [.. red, .. blue]), """{ "fair-left": [0, 0, 1, 1], "gold": [1, 0, 1, 1] }""");
        Sprites.Add(atlas);
        Assert.NotEqual(atlas.Find("gold"), Sprites.Find("gold"));
        Picture("left", Canvas).Require<Image>().Sprite = Sprites.Find("fair-left");
        Picture("right", Canvas, 200).Require<Image>().Sprite = atlas.Find("gold");
        Draw();
        Sees(50, 50, Red);
        Sees(250, 50, Blue);
    }
}
