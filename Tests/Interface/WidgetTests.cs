namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSCopperKettle.View;
using NSCraft;
using BindingFlags = System.Reflection.BindingFlags;

public sealed class WidgetTests : ShopGame
{
    SceneObject Make(string name, Vector2 size, SceneObject? parent = null)
    {
        var made = new SceneObject(name, parent ?? Game.Object("Popups"), rect: true);
        made.Rect.SizeDelta = size;
        return made;
    }

    [Fact]
    public void What_is_written_over_a_text_stays_in_another_language()
    {
        var label = Make("label", new Vector2(200, 40)).Add<Label>();
        label.SetLocalize("Gold");
        label.Text = "-12";
        LocalizationController.Instance.ChangeLanguage("de");
        Game.Until(() => Game.Text().Contains("Aufgaben"), "the other language");
        Assert.Equal("-12", label.Text);
    }

    [Fact]
    public void A_text_that_fails_keeps_no_other_from_the_new_language()
    {
        var (isOver, name) = (false, "Show");
        Make("late", new Vector2(200, 40)).Add<Label>().SetLocalize(() => isOver ? throw new InvalidOperationException("It is over.") : name);
        var next = Make("next", new Vector2(200, 40)).Add<Label>();
        next.SetLocalize("MenuTasks");
        isOver = true;
        Game.Speak("de");
        Assert.Equal("Aufgaben", next.Text);
        Assert.Contains("It is over.", Assert.Single(Game.Complaints));
        Game.Complaints.Clear();
    }

    [Theory]
    [InlineData(0, 500)]
    [InlineData(1919, 500)]
    [InlineData(960, 0)]
    [InlineData(960, 700)]
    public void A_tooltip_stays_on_the_screen_and_goes_with_what_it_explains(int x, int y)
    {
        var ground = Make("ground", default);
        ground.Rect.Stretch();
        ground.Add<Image>().Color = Color.Black;
        ground.Add<TooltipItem>().Setup("OpensSoon");
        Game.Run(0.1);
        Pointer.Press(new Vector2(x, y));
        Game.Run(0.5);
        var window = Game.Object("TooltipView/content/window").Rect;
        var (low, high) = (window.ToScreen(window.Min), window.ToScreen(window.Max));
        Assert.True(Math.Min(low.X, high.X) > -1 && Math.Max(low.X, high.X) < 1921, $"{low} {high}");
        Assert.True(Math.Min(low.Y, high.Y) > -1, $"{low} {high}");
        // It is hidden, or something else stands there now.
        if (x > 0) ground.SetActive(false);
        else ground.Require<TooltipItem>().Setup("Gold");
        Assert.False(Game.IsShown("TooltipView/content"));
        Pointer.Release(new Vector2(x, y));
        Game.Run(0.1);
    }

    [Fact]
    public void The_keyboard_goes_through_tabs_from_left_to_right()
    {
        CraftController.Instance.ForceOpenCraftPanel();
        Game.Run(1);
        Assert.True(Next() < Next());

        float Next()
        {
            Game.Press(Key.Tab);
            return Focus.Current!.Rect.ToScreen(Vector2.Zero).X;
        }
    }

    [Fact]
    public void Full_columns_wrap_to_the_left_and_end_above_their_limit()
    {
        var box = Make("box", new Vector2(1000, 800));
        var columns = box.Add<WrappingVerticalLayoutGroup>();
        Set("keepChildSizes", true);
        var items = Enumerable.Range(0, 6).Select(i => Make($"item{i}", new Vector2(100, 50), box)).ToArray();
        Assert.Equal([(900, 0), (900, 80), (900, 161), (900, 241), (790, 0), (790, 80)], Places());

        var limit = Make("limit", new Vector2(1000, 100));
        // Its upper edge is 200 below that of the box.
        limit.Rect.AnchoredPosition = new Vector2(0, 150);
        Set("bottomLimit", limit.Rect);
        Assert.Equal([(900, 0), (900, 80), (790, 0), (790, 80), (680, 0), (680, 80)], Places());

        void Set(string field, object value) =>
            typeof(WrappingVerticalLayoutGroup).GetField(field, BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(columns, value);

        (int, int)[] Places()
        {
            Game.Run(0.1);
            return [.. items.Select(item =>
            {
                var corner = box.Rect.FromScreen(item.Rect.ToScreen(new Vector2(item.Rect.Min.X, item.Rect.Max.Y)));
                return ((int)MathF.Round(corner.X - box.Rect.Min.X), (int)MathF.Round(box.Rect.Max.Y - corner.Y));
            })];
        }
    }

    [Fact]
    public void Pictures_of_the_server_are_kept_and_the_last_one_asked_for_is_shown()
    {
        var image = Make("picture", new Vector2(100)).Add<RawImage>();
        image.LoadTexture("Offers/crystals-1.png");
        image.LoadTexture("News/news-wheel.png");
        Game.Until(() => image.Texture != null && Kept("Offers/crystals-1.png") && Kept("News/news-wheel.png"), "the pictures");
        Assert.Equal(1024, image.Texture!.Width);

        Game.Faults.Fail("/StreamingAssets");
        image.LoadTexture("Offers/crystals-1.png");
        Game.Until(() => image.Texture!.Width == 512, "the kept picture");

        static bool Kept(string name) => File.Exists(Path.Combine(App.DataFolder, "Pictures", name));
    }

    [Fact]
    public void A_picture_outside_of_its_folder_is_refused()
    {
        var image = Make("picture", new Vector2(100)).Add<RawImage>();
        image.LoadTexture("../Preferences.png");
        Game.Run(0.2);
        Assert.Null(image.Texture);
        Assert.Contains("outside", Assert.Single(Game.Complaints));
        Game.Complaints.Clear();
    }
}
