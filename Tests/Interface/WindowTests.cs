namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSReward.Model;

public sealed class WindowTests : ShopGame
{
    static readonly string[] popups = ["BuyQuestionWindow", "RushWindow", "PlayerLevelUpInfoView", "ItemsReceived"];

    string Shown => string.Join(' ', popups.Where(p => Game.IsShown(p + "/content")));

    static void OpenRush(double seconds = 600, Func<Crystal, bool>? pay = null) =>
        Hub.OpenRushWindow("Oven", "town", Timer.For(TimeSpan.FromSeconds(seconds)), 1200, pay ?? (price => Wallet.Take(price, "oven")));

    [Fact]
    public void Popups_come_one_at_a_time_and_a_question_stands_above_them()
    {
        var bought = false;
        Hub.OpenBuyQuestionWindow("A chair?", Gold.ValueOf(0), () =>
        {
            bought = true;
            Hub.ItemReceived("Chair", "town", 1);
        });
        OpenRush();
        Assert.Equal("BuyQuestionWindow", Shown);
        Hub.OpenYesNoWindow("Sure?", "Really sure?", () => { });
        Assert.True(Game.IsShown("YesNoWindow/content"));
        Game.Press(Key.Escape);
        Assert.False(Game.IsShown("YesNoWindow/content"));
        Assert.Equal("BuyQuestionWindow", Shown);

        Game.Press(Key.Enter);
        Assert.True(bought);
        Assert.Equal("RushWindow", Shown);
        Game.Run(0.5);
        Game.Press(Key.Escape);
        Assert.Equal("ItemsReceived", Shown);
        Assert.Equal("Something for you You received: Chair x1 x1 Continue", Game.Text("ItemsReceived"));
        Game.Press(Key.Escape);
        Assert.Equal("", Shown);
        Assert.Equal(0, PopupController.Instance.WindowsCount);
    }

    [Fact]
    public void News_that_waits_for_its_moment_holds_up_nothing_that_is_asked_for()
    {
        Hub.ItemReceived("Chair", "town", 1);
        OpenRush();
        Assert.Equal("RushWindow", Shown);
        Game.Run(2);
        Assert.Equal("RushWindow", Shown);
        Game.Press(Key.Escape);
        Assert.Equal("ItemsReceived", Shown);
        Game.Press(Key.Escape);
        Assert.Equal(0, PopupController.Instance.WindowsCount);
    }

    [Fact]
    public void News_waits_for_whoever_has_gone_elsewhere()
    {
        Hub.ItemReceived("Chair", "town", 1);
        Game.Tap("BottomMenu/characters");
        Game.Run(2);
        Assert.Equal("", Shown);
        Game.Press(Key.Escape);
        Game.Run(0.1);
        Assert.Equal("ItemsReceived", Shown);
        Game.Press(Key.Escape);
    }

    [Fact]
    public void Enter_and_escape_reach_nothing_behind_a_window_that_can_not_be_closed()
    {
        Give(Gold.ValueOf(5000));
        var bought = false;
        Hub.OpenBuyQuestionWindow("A chair?", Gold.ValueOf(1), () => bought = true);
        Hub.NoConnection();
        Game.Press(Key.Escape);
        Assert.True(Game.IsShown("NoConnectionInfo/content"));
        Game.Press(Key.Enter);
        Assert.False(bought);
        Assert.Equal("BuyQuestionWindow", Shown);
        Game.Until(() => !Game.IsShown("NoConnectionInfo/content"), "the game is saved");
        Game.Press(Key.Enter);
        Assert.True(bought);
    }

    [Theory]
    [InlineData("TopMenu/menu")]
    [InlineData("BottomMenu/characters")]
    public void The_short_line_leaves_titles_free_also_when_the_window_comes_later(string button)
    {
        InfoText.Instance.ShowInfoText("A long line that would lie over any title", 3);
        Game.Run(0.5);
        Game.Tap(button);
        Game.Run(0.5);
        var (lineBottom, lineTop) = Reach(Game.Object("InfoText/content"));
        var (titleBottom, titleTop) = Reach(((KeyWindow)Keys.TopWindow!).Title!.Object);
        Assert.True(Game.IsShown("InfoText/content") && (lineBottom >= titleTop || lineTop <= titleBottom));
        Game.Press(Key.Escape);
    }

    /// <summary>Its lower and its upper edge.</summary>
    static (float Bottom, float Top) Reach(SceneObject part) => (part.Rect.ToScreen(part.Rect.Min).Y, part.Rect.ToScreen(part.Rect.Max).Y);

    [Fact]
    public void Whoever_stands_beside_a_window_walks_along_when_the_screen_changes()
    {
        Vector2 Place() => HeadlessGame.PlaceOf(Game.Object("GameTaskPanel").First<PersonBeside>()!.Object);
        Game.Tap("BottomMenu/tasks");
        Game.Run(0.5);
        Screen.Resize(1000, 690);
        Game.Run(0.5);
        var changed = Place();
        Game.Press(Key.Escape);
        Game.Tap("BottomMenu/tasks");
        Game.Run(0.5);
        Assert.Equal(Place(), changed);
    }

    [Fact]
    public void Yes_answers_and_no_only_closes()
    {
        var answers = 0;
        Hub.OpenYesNoWindow("Sell?", "It is locked.", () => answers++);
        Game.Tap("YesNoWindow/no");
        Assert.Equal(0, answers);
        Hub.OpenYesNoWindow("Sell?", "It is locked.", () => answers++);
        Game.Tap("YesNoWindow/yes");
        Assert.Equal(1, answers);
        Assert.False(Game.IsShown("YesNoWindow/content"));
        Hub.OpenYesNoWindow("Sell?", "It is locked.", () => throw new InvalidOperationException("Somebody hears of the sale and fails."));
        Game.Tap("YesNoWindow/yes");
        Assert.False(Game.IsShown("YesNoWindow/content"));
        Game.Complaints.Clear();
    }

    [Fact]
    public void A_crystal_price_asks_twice_and_the_rush_ends_its_timer()
    {
        float PlaceOf(string path) => HeadlessGame.PlaceOf(Game.Object(path)).X;
        Give(Crystal.ValueOf(100));
        // At the edge of the screen it can be read from the first time on.
        Pointer.Move(new(1900, 500));
        Game.Run(0.1);
        Wallet.Take(Crystal.ValueOf(1), this);
        Game.Run(0.5);
        Assert.InRange(PlaceOf("TakeCrystalConfirmation/content") + Game.Object("TakeCrystalConfirmation/content").Rect.Size.X / 2, 1900, 1920);
        // The next price has its own two seconds.
        Wallet.Take(Crystal.ValueOf(1), Game);
        Game.Run(1.8);
        Assert.True(Game.IsShown("TakeCrystalConfirmation/content"));
        Game.Run(2);
        var timer = Timer.For(TimeSpan.FromSeconds(600));
        Hub.OpenRushWindow("Oven", "town", timer, 1200, price =>
        {
            if (!Wallet.Take(price, "oven")) return false;
            timer.Complete();
            return true;
        });
        var price = int.Parse(Game.Text("RushWindow/amountText"));
        Game.DoubleTap("RushWindow/crystalPrice");
        Assert.True(Game.IsShown("TakeCrystalConfirmation/content"));
        // It covers neither the price nor what that buys.
        Assert.True(Reach(Game.Object("TakeCrystalConfirmation/content")).Top < Reach(Game.Object("RushWindow/crystalPrice")).Bottom);
        Assert.Equal(100, Wallet.GetValue(Crystal.Id));
        Game.Run(2.5);
        Assert.False(Game.IsShown("TakeCrystalConfirmation/content"));
        // With a key it stands there as well, wherever the pointer is.
        Pointer.Move(new(5, 5));
        Game.Press(Key.Enter);
        Assert.Equal(PlaceOf("RushWindow/crystalPrice"), PlaceOf("TakeCrystalConfirmation/content"), 5f);
        Game.Run(2.5);
        Game.Tap("RushWindow/crystalPrice");
        Assert.Equal(100, Wallet.GetValue(Crystal.Id));
        Game.Tap("RushWindow/crystalPrice");
        Assert.Equal(100 - price, Wallet.GetValue(Crystal.Id));
        Assert.False(Game.IsShown("TakeCrystalConfirmation/content"));
        Assert.Equal("", Shown);
    }

    [Fact]
    public void Rush_prices_fall_while_one_watches_and_the_window_closes_when_the_time_is_over()
    {
        Give(Crystal.ValueOf(100));
        OpenRush(seconds: 300);
        OpenRush(seconds: 945);
        var first = int.Parse(Game.Text("RushWindow/amountText"));
        Game.Run(200);
        Assert.True(int.Parse(Game.Text("RushWindow/amountText")) < first);
        Game.Run(101);
        // The next one waited; its time ran on.
        Assert.Equal("RushWindow", Shown);
        Assert.StartsWith("10m 4", Game.Text("RushWindow/timerText"));
        Game.Press(Key.Escape);
    }

    [Fact]
    public void A_free_rush_is_free_once()
    {
        RushWindow.ForceFreeRush = true;
        var paid = -1L;
        OpenRush(pay: price =>
        {
            paid = price.Value;
            return true;
        });
        Assert.Equal("Free", Game.Text("RushWindow/amountText"));
        Game.Tap("RushWindow/crystalPrice");
        Assert.Equal(0, paid);
        OpenRush();
        Assert.NotEqual("Free", Game.Text("RushWindow/amountText"));
        Game.Press(Key.Escape);
    }

    [Fact]
    public void Prices_turn_red_when_they_are_too_high_and_back_when_there_is_enough()
    {
        Hub.OpenBuyQuestionWindow("A plot?", Crystal.ValueOf(30), () => { });
        Game.Run(0.1);
        var amount = Game.Object("BuyQuestionWindow/price/amountText").Require<Label>();
        Assert.Equal(Theme.Current.Colour("MissingCurrency"), amount.Color);
        Assert.False(Game.IsShown("BuyQuestionWindow/goldPrice"));
        Wallet.Put(Crystal.ValueOf(30));
        Assert.Equal(Theme.Current.Colour("ink"), amount.Color);
        Game.Press(Key.Escape);
        Hub.OpenBuyQuestionWindow("A plot?", Crystal.ValueOf(30), () => { }, Gold.ValueOf(5), () => { });
        Assert.True(Game.IsShown("BuyQuestionWindow/goldPrice"));
        Game.Press(Key.Escape);
    }

    [Fact]
    public void Rewards_that_look_the_same_share_a_card_and_all_say_what_they_are_for()
    {
        Hub.RewardsReceived([new GoldReward("20"), new CrystalReward("1"), new CurrencyReward("Gold|30"), new CrystalReward("1")]);
        // What has changed is seen first.
        Game.Run(0.2);
        Assert.Equal("", Shown);
        Game.Run(0.3);
        Assert.Equal("Something for you You received: 50 Gold 2 Crystals Continue", Game.Text("ItemsReceived"));
        Game.Press(Key.Enter);
        Hub.GiveFor("For the first friends", () => Hub.RewardsReceived([new CrystalReward("7")]));
        Game.Run(0.5);
        Assert.Equal("Something for you For the first friends You received: 7 Crystals Continue", Game.Text("ItemsReceived"));
        Game.Press(Key.Enter);
    }

    [Fact]
    public void Each_rise_is_announced_with_its_crystals_behind_it()
    {
        var table = NSCopperKettle.Repository.PlayerLevelRepository.Instance.GetAll();
        // Two levels at once are one rise.
        PlayerLevelController.Instance.AddExperience(table[2].NeededToLevel);
        PlayerLevelController.Instance.AddExperience(table[3].NeededToLevel - table[2].NeededToLevel);
        var seen = new List<string>();
        // The badge shines first.
        Game.Run(1);
        while (Shown != "" && seen.Count < 6)
        {
            seen.Add(Shown == "ItemsReceived" ? "crystals" : Game.Text("PlayerLevelUpInfoView/levelText"));
            Game.Press(Key.Enter);
        }
        Assert.Equal(["3", "crystals", "4", "crystals"], seen);
        Assert.Equal("4", Game.Text("PlayerLevelView/playerLevelText"));
    }
}
