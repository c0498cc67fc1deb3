namespace CopperKettle.Tests.Events;

using System.Text.Json;
using NSReward.Model;
using NSWheelRollEvent;
using NSWheelRollEvent.Model;

public sealed class WheelTests() : FairGame(Friday)
{
    /// <summary>The next turns, as they are saved.</summary>
    static List<string> Roll(int count) => Wheel!.Roll(count).ConvertAll(field => $"{field.Slot}");

    [Fact]
    public void Each_turn_pays_once_and_shells_count_in_the_ranking()
    {
        Give(WheelRollEvent.RollCurrencyId, 12);
        FollowGoose();
        var gold = Held("Gold");
        Game.Tap("WheelRollEventPanel/turn");
        var paid = (Held("Gold"), Held(WheelRollEvent.ShopCurrencyId));
        Game.Run(1);
        Assert.False(Game.IsShown("WheelRollEventPanel/turn"));
        Game.Until(() => Game.IsShown("claimRewardsWindow/claim"), "the end of the turn");
        Game.Tap("claimRewardsWindow/claim");
        Assert.Equal(paid, (Held("Gold"), Held(WheelRollEvent.ShopCurrencyId)));
        Assert.Equal(11, Held(WheelRollEvent.RollCurrencyId));

        Game.Tap("WheelRollEventPanel/skipAnimationToggle");
        Assert.Contains("Turn 10 times", Game.Text("WheelRollEventPanel/turnMore"));
        Game.Tap("WheelRollEventPanel/turnMore");
        Assert.True(Game.IsShown("claimRewardsWindow/claim"));
        Game.Tap("claimRewardsWindow/claim");
        Assert.Equal(1, Held(WheelRollEvent.RollCurrencyId));
        Assert.True(Held("Gold") > gold);
        var shells = Held(WheelRollEvent.ShopCurrencyId);
        Assert.True(shells > 0);

        // One anchor is no second turn: only a line says so, however often one tries.
        for (var i = 0; i < 4; i++)
        {
            Game.Tap("WheelRollEventPanel/turnMore");
            Game.Run(0.1);
        }
        Assert.Equal(1, Held(WheelRollEvent.RollCurrencyId));
        Game.Run(3);
        Assert.Equal(1, Game.Object("toMissions").Transform.LocalScale.X, 3);
        Game.Tap("WheelRollEventPanel/toRanking");
        Game.Until(() => Game.Text("wheelRollEventLeaderboard/own").Contains($" {shells} "), "the score");
        var place = Game.Text("wheelRollEventLeaderboard/own/placeText").Trim();
        Game.Until(() => Game.Text("WheelRollEventPanel/toRanking").TrimEnd().EndsWith($" {place}"), "the new place beside the wheel");
        Game.Press(Key.Escape);

        // Over midnight on Sunday, with the game open and the last prize on the screen.
        Game.Tap("WheelRollEventPanel/turn");
        Game.Skip(TimeSpan.FromDays(2.7));
        Game.Until(() =>
        {
            // Saturday's gift may have been waiting longer.
            if (Game.IsShown("DailyLoginRewardsPanel/content")) Game.Press(Key.Escape);
            return Game.IsShown("CardFlipLeaderboardRewards/content");
        }, "the final place");
        Assert.Contains("The Captain's Wheel", Game.Text("CardFlipLeaderboardRewards"));
        Assert.Null(Wheel);
        Assert.NotNull(Lanterns);
        Game.Skip(TimeSpan.FromDays(4));
        WheelRollEventController.Instance.OpenWheelRollEventPanel();
        Assert.False(Game.IsShown("claimRewardsWindow/claim"));
        Game.Run(1);
    }

    [Fact]
    public void The_counters_keep_the_secret_until_the_light_stands_still()
    {
        static string Shells() => Scenes.All<NSWheelRollEvent.View.WheelRollCurrencyRollView>().Where(view => view.Object.Active).ElementAt(1).Object.All<Label>(includeInactive: false).First().Text;
        Give(WheelRollEvent.RollCurrencyId, 10);
        FollowGoose();
        Game.Tap("WheelRollEventPanel/turnMore");
        Game.Run(1);
        Assert.True(Held(WheelRollEvent.ShopCurrencyId) > 0);
        Assert.Equal("0", Shells());
        Game.Until(() => Game.IsShown("claimRewardsWindow/claim"), "the end of the turns");
        Assert.Equal($"{Held(WheelRollEvent.ShopCurrencyId)}", Shells());
    }

    [Fact]
    public void Whatever_is_won_is_in_the_shop_at_once()
    {
        var results = Wheel!.Roll(40);
        List<Reward> prizes = [.. results.Select(result => result.RewardInstance!)];
        var before = Owned(prizes);
        Wheel.ClaimRewards(results);
        Assert.Equal(With(before, prizes), Owned(prizes));
        Assert.Equal(Held(WheelRollEvent.ShopCurrencyId), Wheel.TotalCollected);
        Game.Run(3);
    }

    [Fact]
    public void Every_week_begins_with_nothing_in_hand()
    {
        var board = Wheel!.LeaderboardId;
        Give(WheelRollEvent.RollCurrencyId, 5);
        // Only what the wheel itself gives counts.
        Give(WheelRollEvent.ShopCurrencyId, 30);
        Assert.Equal(0, Wheel.TotalCollected);
        Game.CloseAndPlayOn(TimeSpan.FromDays(7));
        Game.OpenShop();
        Game.Run(3);
        Assert.NotEqual(board, Wheel!.LeaderboardId);
        Assert.Equal((0, 0, 0), (Held(WheelRollEvent.RollCurrencyId), Held(WheelRollEvent.ShopCurrencyId), Wheel.TotalCollected));
    }

    [Fact]
    public void Whoever_meets_somebody_at_a_fair_is_still_there_afterwards()
    {
        FollowGoose();
        Game.Tap("WheelRollEventPanel/toStore");
        NSIAP.IAPController.Instance.BuyOffer(Wheel!.WheelRollEvent.Offers[2]);
        Game.Until(() => Game.IsShown("Maren_FlirtScene"), "her introduction");
        Game.Press(Key.Enter);
        Game.Press(Key.Enter);
        Game.Run(0.5);
        Game.Press(Key.Enter);
        Assert.Equal(0, PopupController.Instance.WindowsCount);
        Assert.True(Game.IsShown("WheelRollEventPanel/wheelRollEventStore"));
        Game.Run(1);
    }

    [Fact]
    public void The_place_is_told_before_what_it_brings()
    {
        Wheel!.ClaimRewards(Wheel.Roll(2000));
        Game.Run(1);
        Game.CloseAndPlayOn(TimeSpan.FromDays(4));
        Game.OpenShop();
        Game.Until(() => PopupController.Instance.Shown is NSCardFlipEvent.View.CardFlipLeaderboardRewards or NSFlirt.View.FlirtSceneRevealView, "the first prize");
        Assert.Contains("You came in at number", Game.Text("CardFlipLeaderboardRewards"));
        Game.Run(1);
        Game.Press(Key.Escape);
        Game.Until(() => Game.IsShown("Maren_FlirtScene"), "the captain's introduction");
        Game.Run(1);
    }

    [Fact]
    public void What_the_last_turns_brought_is_told_though_the_fair_ends_before_the_light_stands_still()
    {
        Game.Skip(Wheel!.Timer!.Remaining - TimeSpan.FromSeconds(12));
        WayHome.Return(Game);
        Give(WheelRollEvent.RollCurrencyId, 10);
        WheelRollEventController.Instance.OpenWheelRollEventPanel();
        Game.Run(5);
        Game.Tap("WheelRollEventPanel/turnMore");
        Game.Until(() => Wheel == null, "the end of the fair");
        Assert.False(Game.IsShown("claimRewardsWindow/claim"));
        Game.Until(() =>
        {
            // That the fair is over comes first.
            if (!Game.IsShown("ItemsReceived/content")) Game.Press(Key.Escape);
            return Game.IsShown("ItemsReceived/content");
        }, "the prizes");
        Assert.Contains("Gold", Game.Text("ItemsReceived"));
        Assert.DoesNotContain("Shell", Game.Text("ItemsReceived"));
    }

    [Fact]
    public void What_the_next_turns_bring_is_known_before()
    {
        Game.Run(1);
        var saved = JsonSerializer.Deserialize<JsonElement>(Json.Write(Wheel!)).GetProperty("rewards").EnumerateArray().Select(row => row.GetProperty("value").GetString()).ToArray();
        Assert.Equal(saved[..3], Roll(3));
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Assert.Equal(saved[3..], Roll(8));
        Assert.Single(Roll(1));
        Game.Run(2);
    }

    [Fact]
    public void The_stall_sells_for_shells_until_it_has_no_more()
    {
        Give(WheelRollEvent.ShopCurrencyId, 500);
        FollowGoose();
        Game.Tap("WheelRollEventPanel/toStall");
        var card = Scenes.All<NSWheelRollEvent.View.WheelRollEventShopOfferCard>().First(view => view.Object.Active);
        var holder = WheelRollEventController.Instance.WheelRollEventHolder;
        var offer = Wheel!.WheelRollEvent.GetShopOffersGroupById("Comforts")!.ShopOffers[holder.GetShopOfferIndexAt(0)];
        for (var i = 0; i < offer.purchaseLimit; i++)
        {
            Game.Tap(card.Object.Find("buyButton")!);
            Game.Tap("BuyQuestionWindow/price");
            Game.Run(0.5);
            Game.CloseWindowsOver("WheelRollEventPanel");
        }
        Assert.Equal(500 - offer.price * offer.purchaseLimit, Held(WheelRollEvent.ShopCurrencyId));
        Assert.Contains("Sold out", string.Join(' ', card.Object.All<Label>(includeInactive: false).Select(label => label.Text)));

        Game.Tap("wheelRollEventShop/newGoods");
        Assert.DoesNotContain("Sold out", Game.Text("wheelRollEventShop"));
        Assert.Equal(480 - offer.price * offer.purchaseLimit, Held(WheelRollEvent.ShopCurrencyId));

        // Nor what would only become dust.
        var heroine = Wheel.WheelRollEvent.GetShopOffersGroupById("Crew")!.ShopOffers[holder.GetShopOfferIndexAt(4)].Rewards[0].GetSpriteId();
        while (!NSQuest.QuestController.Instance.IsQuestHeroShardsMaxed(heroine)) new ShardReward($"{heroine}|50").ClaimWithoutInfo();
        Game.Run(3);
        Game.CloseWindowsOver("WheelRollEventPanel");
        Game.Press(Key.Escape);
        Game.Tap("WheelRollEventPanel/toStall");
        Assert.Contains("She has all her shards", Game.Text("wheelRollEventShop"));
        Game.Run(3);
    }

    [Fact]
    public void A_mission_opens_the_next_of_its_chain()
    {
        Wheel!.GameTasks[0].GameTaskInstance!.StepCompletedAction!(25);
        FollowGoose();
        Assert.Contains("1 to collect", Game.Text("toMissions"));
        Game.Tap("WheelRollEventPanel/toMissions");
        Game.Tap(Scenes.All<NSGameEvent.View.WheelRollEventTaskView>().First(row => row.Object.Active).Object.Find("claim")!);
        Game.Run(0.5);
        Assert.Equal(2, Held(WheelRollEvent.RollCurrencyId));
        Assert.Contains("Sell 75 more", Game.Text("wheelRollEventTaskView"));
        Assert.Equal(4, Wheel.GameTasks.Count);
        Game.Run(3);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(9, 9)]
    [InlineData(25, 10)]
    public void As_many_turns_at_once_as_can_be_paid(long anchors, int turns) =>
        Assert.Equal(turns, Wheel!.WheelRollEvent.GetMaxRollInfo(anchors).count);

    [Theory]
    [InlineData(1, "Still missing: 1 Anchor")]
    [InlineData(2, "Still missing: 2 Anchors")]
    public void One_is_not_called_many(int price, string line)
    {
        Assert.False(CurrenciesController.Instance.Take(new NSCopperKettle.Model.Currency(price, WheelRollEvent.RollCurrencyId)));
        Game.Run(0.5);
        Assert.Equal(line, Game.Text("InfoText").Trim());
        Game.Run(3);
    }
}
