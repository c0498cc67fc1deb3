namespace CopperKettle.Tests.Stories;

using System.Numerics;
using NSCustomer;
using NSFlirt.View;
using NSQuest;
using NSQuest.Save;

public sealed class IntroductionTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("rich").OpenShop();

    static void Meet(string heroine) => QuestController.Instance.UnlockHero(new QuestHero(CustomersRepository.Instance.GetByID(heroine)!));
    bool IsIntroducing => game.IsShown("FlirtSceneRevealView/content");

    [Fact]
    public void Two_heroines_are_introduced_one_after_the_other_and_each_is_seen_to_the_end()
    {
        Meet("Ysra");
        Meet("Virid");
        game.Until(() => IsIntroducing, "the first card");
        game.Run(5);
        Assert.DoesNotContain("Ysra", game.Text("FlirtSceneRevealView"));
        game.Press(Key.Escape);
        Assert.True(IsIntroducing);
        game.Run(4);
        foreach (var word in new[] { "Ysra", "Mage", "House of the Moon", "New" }) Assert.Contains(word, game.Text("FlirtSceneRevealView"));
        game.Tap("FlirtSceneRevealView/skipButton");
        game.Until(() => IsIntroducing, "the second card");
        game.Run(9);
        Assert.Contains("Virid", game.Text("FlirtSceneRevealView"));
        game.Press(Key.Escape);
        Assert.False(IsIntroducing);
        Assert.Equal(0, PopupController.Instance.WindowsCount);
        game.AssertNoComplaints();
    }

    /// <summary>There is more to collect there.</summary>
    [Theory]
    [InlineData("PlayColumn/picnic", "DateEventPanel/closePicnic")]
    [InlineData("PlayColumn/seasonPass", "SeasonPassPanel/content")]
    [InlineData("BottomMenu/tasks", "GameTaskPanel/content")]
    public void Whoever_meets_a_heroine_among_her_prizes_stays_there(string button, string place)
    {
        NSDateEvent.DateEventController.Instance.DateEventHolder.ActiveDateEvent!.IntroCompleted();
        game.Tap(button);
        game.Run(1);
        Assert.True(game.IsShown(place));
        Meet("Ysra");
        game.Until(() => IsIntroducing, "her card");
        game.Run(9);
        game.Press(Key.Escape);
        Assert.True(!IsIntroducing && game.IsShown(place));
    }

    [Fact]
    public void What_one_was_about_to_use_is_put_away_when_a_heroine_is_met()
    {
        NSConsumables.ConsumableController.Instance.OpenConsumablePanel([], _ => { });
        Meet("Ysra");
        game.Until(() => IsIntroducing, "her card");
        Assert.False(game.IsShown("ConsumablePanel/content"));
    }

    [Fact]
    public void Whoever_laughed_is_seen_until_her_picture_is_gone()
    {
        NSCustomer.CustomerController.Instance.PlayFlirtAnimation("Ysra");
        game.Run(1);
        SkiaSharp.SKColor Hair()
        {
            using var picture = game.Picture();
            using var pixels = SkiaSharp.SKBitmap.FromImage(picture);
            return pixels.GetPixel(960, 330);
        }
        var before = Hair();
        game.Press(Key.Escape);
        Assert.False(game.IsShown("FlirtAnimationView/content"));
        var after = Hair();
        Assert.True(Math.Abs(before.Red - after.Red) < 40, $"{before} {after}");
    }

    [Fact]
    public void A_tap_anywhere_or_Enter_shows_all_of_her_and_the_next_goes_on()
    {
        Action[] ways = [() => game.TapAt(new Vector2(700, 900)), () => game.Press(Key.Enter)];
        Meet("Ysra");
        Meet("Virid");
        foreach (var (goOn, heroine) in ways.Zip(["Ysra", "Virid"]))
        {
            game.Until(() => IsIntroducing && game.IsShown($"{heroine}_FlirtScene"), heroine);
            game.Run(1);
            Assert.DoesNotContain(heroine, game.Text("FlirtSceneRevealView"));
            goOn();
            foreach (var word in new[] { heroine, "New" }) Assert.Contains(word, game.Text("FlirtSceneRevealView"));
            Screen.Resize(heroine == "Ysra" ? 960 : 2560, 1080);
            game.Run(0.2);
            var card = game.Object($"{heroine}_FlirtScene/card").Rect;
            var (from, to) = (card.ToScreen(card.Min), card.ToScreen(card.Max));
            Assert.Equal((0, 0), (Math.Max(0, MathF.Round(Math.Min(from.X, to.X))), Math.Max(0, MathF.Round(Math.Min(from.Y, to.Y)))));
            Assert.True(Math.Max(from.X, to.X) > Screen.Width - 1 && Math.Max(from.Y, to.Y) > Screen.Height - 1, "she fills any screen");
            goOn();
            Assert.False(game.IsShown($"{heroine}_FlirtScene"));
        }
        Assert.Equal(0, PopupController.Instance.WindowsCount);
        game.AssertNoComplaints();
    }

    [Theory]
    [InlineData(0.25f, 0.5f, 0.5f, 0.25f, true, 4.8f, 0, -960)]
    [InlineData(0.25f, 0.5f, 0.5f, 0.25f, false, 2.16f, 0, -432)]
    [InlineData(0, 0, 1, 1, true, 1.2f, 0, 0)]
    public void A_part_of_the_card_fills_the_view(float x, float y, float width, float height, bool fills, float scale, float left, float up)
    {
        var (shown, position) = FlirtSceneDirector.FrameOf(new Vector4(x, y, width, height), fills, new Vector2(1080, 1920), new Vector2(1000, 1600));
        Assert.Equal(scale, shown, 0.001f);
        Assert.True(Vector2.Distance(new Vector2(left, up), position) < 0.1f, $"{position}");
    }

    public void Dispose() => game.Dispose();
}
