namespace CopperKettle.Tests.Store;

using NSCopperKettle.Model;
using NSCustomer;
using NSGacha;
using NSGacha.Model;
using NSGacha.Save;
using NSGacha.View;
using NSIAP;
using NSQuest;
using NSQuest.Save;
using NSReward.Model;

/// <summary>Wishes as players make them, from the button to the cards.</summary>
public sealed class WishTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("rich", seed: 3).OpenShop();

    public void Dispose()
    {
        var complaints = game.Complaints.ToArray();
        game.Dispose();
        Assert.True(complaints.Length == 0, string.Join("\n", complaints));
    }

    static long Held(string currency) => CurrenciesController.Instance.GetValue(currency);
    static BannerInstance Everyday => GachaController.Instance.GachaHolder.Banners[0];

    /// <summary>Whose introductions are over.</summary>
    void Open(int tickets)
    {
        foreach (var heroine in CustomersRepository.Instance.GetAll()) QuestController.Instance.Quests.QuestHeroes.AddUnboughtHero(new QuestHero(heroine));
        CurrenciesController.Instance.Put(new GachaCrystal(tickets));
        game.Run(3);
        game.Tap("BottomMenu/gacha");
        game.Run(1);
    }

    bool IsCeremony => game.IsShown("GachaAnimation/content");

    [Fact]
    public void The_plus_beside_the_crystals_turns_to_their_page()
    {
        Open(tickets: 0);
        game.Tap("CrystalView/buy");
        Assert.True(game.IsShown("GachaPanel/crystalWindow"));
        Assert.False(game.IsShown("InfoText/content"));
    }

    [Fact]
    public void Ten_wishes_buy_what_is_missing_and_a_repeated_one_has_no_ceremony()
    {
        Open(tickets: 3);
        var crystals = Held(Crystal.Id);
        game.Tap("GachaPanel/summon10");
        Assert.Contains("7", game.Text("BuyQuestionWindow/questionText"));
        game.Tap("BuyQuestionWindow/price");
        Assert.Equal((0, 10), (Held(GachaCrystal.Id), Everyday.RollCount));
        // Seven for 30 each; a wish can bring three back.
        Assert.InRange(Held(Crystal.Id), crystals - 210, crystals - 210 + 30);
        Assert.True(IsCeremony);
        Assert.False(game.IsShown("GachaRewardWindow/done"));
        game.Run(1.2);
        game.Tap("GachaAnimation/skip");
        Assert.False(IsCeremony);
        game.Press(Key.Enter);
        Assert.All(Cards(), card => Assert.True(IsSeen(card)));
        Assert.True(game.IsShown("GachaRewardWindow/done"));

        CurrenciesController.Instance.Put(new GachaCrystal(10));
        game.Run(6);
        game.Tap("GachaRewardWindow/again");
        game.Tap("BuyQuestionWindow/price");
        Assert.False(IsCeremony);
        Assert.Equal((0, 20), (Held(GachaCrystal.Id), Everyday.RollCount));
        var heroine = Cards().Last(card => card.Get<GachaGirlCard>() != null);
        Assert.False(IsSeen(heroine));
        game.TapAt(HeadlessGame.PlaceOf(heroine));
        Assert.All(Cards(), card => Assert.True(IsSeen(card)));
        game.Press(Key.Enter);
        Assert.False(game.IsShown("GachaRewardWindow/done"));
        game.Tap("GachaPanel/closeButton");
        Assert.True(game.IsShown("BottomMenu/gacha") && game.IsShown("GoldView") && !game.IsShown("GachaCrystalView"));

        List<SceneObject> Cards() => [.. game.Object("GachaRewardWindow/grid").Children.Where(card => card.ActiveSelf)];
        static bool IsSeen(SceneObject card) => (card.Find("details")?.Require<OpacityGroup>().Alpha ?? card.Find("card")!.Transform.LocalScale.X) == 1;
    }

    /// <summary>"Done" comes up where the free wish was.</summary>
    [Fact]
    public void One_press_too_many_leaves_no_card_unseen()
    {
        Open(tickets: 0);
        var place = HeadlessGame.PlaceOf(game.Object("GachaPanel/freeRollButton"));
        foreach (var areCardsOpen in (bool[])[false, true, true, false])
        {
            game.TapAt(place);
            Assert.Equal(areCardsOpen, game.IsShown("GachaRewardWindow/done"));
            game.Run(0.5);
        }
    }

    [Fact]
    public void Whoever_ends_a_ceremony_as_it_begins_finds_everything_in_its_place()
    {
        Open(tickets: 3);
        var her = game.Find<BannerCard>().Girl.Object.First<Figure>()!;
        foreach (var moment in (double[])[0, 0.3, 0.7])
        {
            game.Tap("GachaPanel/summon1");
            game.Tap("BuyQuestionWindow/price");
            Assert.False(game.IsShown("GachaAnimation/spherePlace"));
            game.Run(moment);
            game.Press(Key.Escape);
            game.Run(2);
            Assert.Equal((1f, null), (her.Color.A, her.Material));
            game.Tap("GachaRewardWindow/done");
        }
    }

    [Fact]
    public void New_heroines_are_met_between_the_ceremony_and_the_cards_exotic_ones_first()
    {
        var wishes = new GachaCrystal(30);
        CurrenciesController.Instance.Put(wishes);
        game.Tap("BottomMenu/gacha");
        var odile = GachaController.Instance.GachaHolder.Banners.Find(banner => banner.GetID() == "Odile's Wishes")!;
        GachaController.Instance.BuyGachaRoll(odile, wishes, 30);
        game.Run(1);
        Assert.True(IsCeremony);
        Assert.False(game.IsShown("FlirtSceneRevealView/content"));
        game.Tap("GachaAnimation/skip");
        foreach (var name in (string[])["Odile", "Tamsin"])
        {
            game.Until(() => game.IsShown("FlirtSceneRevealView/skipButton"), "an introduction");
            Assert.Equal(name, game.Text("FlirtSceneRevealView/NameText"));
            Assert.False(game.IsShown("GachaRewardWindow/done"));
            game.Tap("FlirtSceneRevealView/skipButton");
        }
        game.Run(1);
        Assert.True(game.IsShown("GachaRewardWindow/done"));
        Assert.True(game.IsShown("GachaPanel/summon10"));
    }

    [Fact]
    public void Where_nothing_can_be_paid_nothing_is_taken()
    {
        Open(tickets: 0);
        CurrenciesController.Instance.Take(Crystal.ValueOf(Held(Crystal.Id)), null);
        game.Tap("GachaPanel/summon1");
        game.Tap("BuyQuestionWindow/price");
        game.Run(1);
        Assert.Equal((0, 0, 0), (Held(Crystal.Id), Held(GachaCrystal.Id), Everyday.RollCount));
        Assert.False(IsCeremony);
    }

    [Fact]
    public void The_free_wish_comes_once_a_day_and_its_ceremony_ends_by_itself()
    {
        Open(tickets: 0);
        game.Tap("GachaPanel/freeRollButton");
        // Dust, orb, gathering, rush and flash; memories take longer.
        game.Run(0.4 + 1 + 1.6 + 1.7);
        Assert.True(IsCeremony);
        game.Run(1.5);
        Assert.False(IsCeremony);
        Assert.False(game.IsShown("GachaRewardWindow/again"));
        game.Tap("GachaRewardWindow/done");
        Assert.False(game.IsShown("GachaPanel/freeRollButton"));
        Assert.Equal(0, Everyday.RollCount);
        game.Skip(TimeSpan.FromHours(24));
        game.Run(1);
        Assert.True(game.IsShown("GachaPanel/freeRollButton"));
    }

    [Fact]
    public void Only_patrons_open_a_full_chest()
    {
        Open(tickets: 12);
        Everyday.AddRollCount(12);
        GachaController.Instance.OpenBannerChest(Everyday);
        Assert.Equal(12, Everyday.RollCount);
        Assert.True(game.IsShown("StorePanel/subscriptionWindow"));
        Assert.False(game.IsShown("GachaPanel/summon1"));
        game.Press(Key.Escape);
        game.Tap("PlayColumn/seasonPass");
        game.Run(0.5);
        game.Tap("CrystalView/buy");
        game.Tap("GachaPanel/summonPage");
        game.Tap("GachaPanel/chest");
        game.Tap("StorePanel/close");
        IAPController.Instance.SubscriptionOfferHolder.StartSubscription(3600);
        GachaController.Instance.OpenBannerChest(Everyday);
        Assert.Equal(2, Everyday.RollCount);
        game.Run(7);
        Assert.True(game.IsShown("GachaRewardWindow/done"));
        game.Run(2);
        game.Press(Key.Enter);
        Assert.False(game.IsShown("GachaRewardWindow/done"));
    }

    [Fact]
    public void What_a_wish_gave_is_there_after_the_next_start_and_so_is_what_comes_next()
    {
        Open(tickets: 1);
        game.Tap("GachaPanel/summon1");
        game.Tap("BuyQuestionWindow/price");
        var (shards, next) = (Shards(), Saved(Everyday));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal((0, 1, shards, next), (Held(GachaCrystal.Id), Everyday.RollCount, Shards(), Saved(Everyday)));
        // The ceremony was cut short, so it is shown now; once.
        game.Until(() => game.IsShown("GachaRewardWindow/done"), "what the wish gave");
        game.Run(1);
        game.Tap("GachaRewardWindow/done");
        game.CloseAndPlayOn();
        game.OpenShop();
        game.Run(2);
        Assert.False(game.IsShown("GachaRewardWindow/done"));

        static string Saved(BannerInstance banner) => Json.Write(banner);
        static int Shards() => QuestController.Instance.Quests.QuestHeroes.AllQuestHeroes.Sum(hero => hero.Shards);
    }

    [Fact]
    public void Ten_in_a_row_always_hold_what_is_promised()
    {
        foreach (var banner in GachaController.Instance.GachaHolder.Banners.Where(banner => banner.Active))
        {
            var longest = 0;
            for (int i = 0, without = 0; i < 5000; i++)
            {
                var reward = banner.GetReward();
                without = banner.Banner!.IsPromised(new KeyStringPair(reward.GetType().Name, string.Join("|", reward.ArgsArray))) ? 0 : without + 1;
                longest = Math.Max(longest, without);
            }
            Assert.Equal(9, longest);
        }
    }

    [Fact]
    public void The_chances_shown_add_up_and_count_the_promise_in()
    {
        foreach (var banner in BannerRepository.Instance.GetAll(banner => banner.ActiveRewardByDate is not null))
        {
            var chances = WishChances.Of(banner);
            Assert.Equal(1, chances.Sum(chance => chance.Part), 9);
            if (banner.FeaturedCustomerId is { } heroine)
                Assert.Equal(0.1535, chances.Single(chance => chance.Reward.Value.StartsWith(heroine)).Part, 4);
        }
    }

    [Fact]
    public void The_chances_and_the_chest_go_with_the_wishes_that_they_belong_to()
    {
        var (everyday, other) = (Everyday, GachaController.Instance.GachaHolder.Banners.First(banner => banner != Everyday));
        foreach (var (ended, stays) in ((BannerInstance, bool)[])[(other, true), (everyday, false)])
        {
            GachaController.Instance.ShowDropRateWindow(everyday);
            GachaController.Instance.OpenBannerChest(everyday);
            GachaController.Instance.BannerFinished(ended);
            Assert.Equal((stays, stays), (game.IsShown("DropRateWindow/content"), game.IsShown("DropChestWindow/content")));
        }
    }

    [Fact]
    public void A_table_that_promises_the_impossible_neither_hangs_nor_lies()
    {
        var banner = BannerRepository.Instance.GetAll()[0];
        var period = banner.rewardByDates[0];
        period.pityRewards = [new KeyStringPair(nameof(GiftReward), "Book|1")];
        period.rewardGroupWeight.Single(group => group.GetID() == "Supplies").value = 0;
        var instance = new BannerInstance(banner);
        instance.Reinstance();
        var drawn = Enumerable.Range(0, 10).Select(_ => instance.GetReward()).ToList();
        Assert.Single(drawn, reward => reward is GiftReward);
    }
}
