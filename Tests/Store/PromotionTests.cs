namespace CopperKettle.Tests.Store;

using NSChainOffer;
using NSIAP;
using NSShopPromotions;
using NSShopPromotions.Model;

/// <summary>What the store tells after a start and at midnight.</summary>
public sealed class PromotionTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("rich", date: HeadlessGame.Today.AddDays(-1)).OpenShop();

    public void Dispose()
    {
        var complaints = game.Complaints.ToArray();
        game.Dispose();
        Assert.True(complaints.Length == 0, string.Join("\n", complaints));
    }

    /// <summary>The next morning, with the gift of the day taken.</summary>
    void Begin()
    {
        game.CloseAndPlayOn(TimeSpan.FromDays(1));
        game.OpenShop();
        game.Until(() => game.IsShown("DailyLoginRewardsPanel/content"), "the gift of the day");
        Assert.Equal((false, false), (IsChain, IsPromotion));
        game.Tap("DailyLoginRewardsPanel/Day2/claimButton");
        game.Press(Key.Escape);
        game.Run(1);
    }

    bool IsChain => game.IsShown("ChainOfferPanel/content");
    bool IsPromotion => game.IsShown("ShopPromotionsPanel/content");

    [Fact]
    public void Whoever_goes_to_have_a_look_hears_the_rest_after_coming_back()
    {
        Begin();
        Assert.Equal((true, false), (IsChain, IsPromotion));
        game.Tap("ChainOfferPanel/checkMark");
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.Equal((false, true), (IsChain, IsPromotion));
        game.Tap("ShopPromotionsPanel/look");
        game.Run(0.5);
        Assert.Equal((false, true), (IsPromotion, game.IsShown("StorePanel/newCollectionOffersWindow")));
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.Equal((false, false), (IsPromotion, game.IsShown("StorePanel/content")));

        ShopPromotionsController.Instance.ShowPromotions();
        game.Run(0.5);
        Assert.Equal((false, true), (IsChain, IsPromotion));
        game.Tap("ShopPromotionsPanel/checkMark");
        game.Press(Key.Escape);
        ShopPromotionsController.Instance.ShowPromotions();
        game.Run(0.5);
        Assert.False(IsPromotion);
        // Both want to be seen again tomorrow; the chain has ended by then.
        game.Skip(TimeSpan.FromHours(14.1));
        game.Until(() => game.IsShown("DailyLoginRewardsPanel/content"), "the gift of the day");
        Assert.False(IsPromotion);
        game.Press(Key.Escape);
        game.Run(2);
        Assert.Empty(ChainOfferController.Instance.GetChainOffersToShow());
        Assert.Equal((false, ShopPromotionsController.Instance.ShopPromotionsHolder.GetAllActiveShopPromotions().Count > 0), (IsChain, IsPromotion));
    }

    [Fact]
    public void Not_again_today_ends_at_midnight_before_the_eyes_of_the_player()
    {
        Begin();
        game.Tap("ChainOfferPanel/checkMark");
        game.Skip(TimeSpan.FromHours(14.1));
        Assert.False(game.Object("ChainOfferPanel/checkMark").Require<Toggle>().IsOn);
    }

    [Theory]
    [InlineData(true, "Crystals 60")]
    [InlineData(false, "Crystals 60", "Crystals 330")]
    [InlineData(false, "Nothing")]
    [InlineData(true)]
    [InlineData(false, "Patron's Pass")]
    public void A_promotion_is_over_when_all_of_it_is_bought(bool isBought, params string[] offers)
    {
        var store = IAPController.Instance;
        foreach (var id in (string[])["Crystals 60", "Patron's Pass"]) store.IapHolder.BuyOffer(OfferRepository.Instance.GetByID(id)!);
        Assert.Equal(isBought, ShopPromotionsController.Instance.ShopPromotionsHolder.IsPromotionBought(new ShopPromotionsModel { offerIds = offers }));
    }

    [Theory]
    [InlineData(true, "Crystals 60")]
    [InlineData(true, "Grand Opening", "Crystals 60")]
    [InlineData(false, "First Toolbox", "Crystals 60")]
    public void A_promotion_waits_for_offers_that_progress_opens(bool isOpen, params string[] offers) =>
        Assert.Equal(isOpen, ShopPromotionsController.Instance.ShopPromotionsHolder.HasActiveOffers(new ShopPromotionsModel { offerIds = offers }));

    [Fact]
    public void Offers_on_the_street_lead_to_their_pages()
    {
        foreach (var (offers, page) in (ValueTuple<string, string>[])[("PrerequisiteOfferMap", "prerequisiteOffersWindow"), ("TimeLimitedOfferMap", "timeLimitedOffersWindow")])
        {
            game.Tap(offers + "/offers");
            game.Run(0.5);
            Assert.True(game.IsShown("StorePanel/" + page));
            game.Press(Key.Escape);
            game.Run(0.5);
        }
    }
}
