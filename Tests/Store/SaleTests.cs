namespace CopperKettle.Tests.Store;

using System.Globalization;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSGacha;
using NSGacha.Save;
using NSGacha.View;
using NSShardsExchange.View;
using NSShopCustomization.View;
using NSVantora;
using NSWheelRollEvent;
using NSWheelRollEvent.Model;
using NSWheelRollEvent.Save;
using NSWheelRollEvent.View;

/// <summary>What was paid and what was got agree, whatever comes between a question and its answer.</summary>
public sealed class SaleTests
{
    /// <param name="Ask">Goes to what is for sale and presses its price.</param>
    /// <param name="Worth">What is paid, and how much comes for it.</param>
    sealed record Sale(Action<HeadlessGame> Ask, string Answer, Func<long> Purse, Func<long> Goods, (long, long) Worth);

    static readonly Dictionary<string, Sale> sales = new()
    {
        ["coins"] = new(AskForAnchors, "VantoraDialog/confirmButton", () => VantoraController.GetOrCreate().User!.Value.Coins, () => Held(WheelRollEvent.RollCurrencyId), (12, 12)),
        ["gold"] = new(AskForFloor, "BuyQuestionWindow/price", () => Held(Gold.Id), () => Profile.Instance.ProfileData!.ShopCustomization.Customizations.Count, (350, 1)),
        ["dust"] = new(AskForDustWish, "BuyQuestionWindow/price", () => Held(ShardDust.Id), () => Held(GachaCrystal.Id), (15, 1)),
        ["shells"] = new(AskAtStall, "BuyQuestionWindow/price", () => Held(WheelRollEvent.ShopCurrencyId), () => Bought, (20, 1)),
        ["tickets"] = new(AskOdile, "BuyQuestionWindow/price", () => Held(GachaCrystal.Id), () => Odile.RollCount, (1, 1)),
    };

    static long Held(string currency) => CurrenciesController.Instance.GetValue(currency);
    static BannerInstance Odile => GachaController.Instance.GachaHolder.Banners.Find(banner => banner.GetID() == "Odile's Wishes")!;
    static WheelRollEventInstance? Wheel => WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance;
    static long Bought => Wheel?.WheelRollEvent.GetShopOffersGroupById("Comforts")!.ShopOffers.Sum(offer => Wheel!.GetOfferPurchasedCount(offer)) ?? 0;

    static void Tap<T>(HeadlessGame game, string button = "", int index = 0) where T : Component
    {
        var card = Scenes.All<T>().Where(card => card.Object.Active).ElementAt(index).Object;
        game.Tap(button.Length == 0 ? card : card.Find(button)!);
        game.Run(0.5);
    }

    static void GoToWheel(HeadlessGame game, string place)
    {
        game.Tap("Goose/buyButton");
        game.Run(3);
        game.Tap($"WheelRollEventPanel/{place}");
        game.Run(0.5);
    }

    static void AskForAnchors(HeadlessGame game)
    {
        GoToWheel(game, "toStore");
        Tap<WheelRollEventOfferCard>(game, "buy");
    }

    static void AskAtStall(HeadlessGame game)
    {
        GoToWheel(game, "toStall");
        Tap<WheelRollEventShopOfferCard>(game, "buyButton");
    }

    static void AskForFloor(HeadlessGame game)
    {
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/customize");
        Tap<CustomizationCard>(game, index: 1);
        game.Tap("ShopCustomizationEdit/price");
    }

    static void AskForDustWish(HeadlessGame game)
    {
        game.Tap("StoreColumn/store");
        game.Tap("StorePanel/shardDustExchangeButton");
        Tap<ShardsDustOfferView>(game, "currencyPrice", index: 3);
    }

    static void AskOdile(HeadlessGame game)
    {
        game.Tap("BottomMenu/gacha");
        game.Run(0.5);
        game.Tap(Scenes.All<BannerTab>().First(tab => tab.BannerInstance == Odile && tab.Object.Active).Object);
        game.Tap("GachaPanel/summon1");
    }

    /// <summary>A Friday, the last evening of a fair and its banner, and one that ends the month as well.</summary>
    [Theory]
    [InlineData("coins", "2035-05-18", true)]
    [InlineData("coins", "2035-05-20", false)]
    [InlineData("coins", "2035-09-30", false)]
    [InlineData("gold", "2035-05-18", true)]
    [InlineData("gold", "2035-09-30", true)]
    [InlineData("dust", "2035-05-18", true)]
    [InlineData("dust", "2035-09-30", true)]
    [InlineData("shells", "2035-05-18", true)]
    [InlineData("shells", "2035-05-20", false)]
    [InlineData("tickets", "2035-05-18", true)]
    [InlineData("tickets", "2035-05-20", false)]
    public void A_question_lasts_as_long_as_what_it_asks_about(string money, string evening, bool lasts)
    {
        var date = DateTime.Parse(evening, CultureInfo.InvariantCulture).AddHours(23.98);
        using var game = HeadlessGame.Start("rich", date: date, seed: 3).OpenShop();
        foreach (var id in (string[])[ShardDust.Id, GachaCrystal.Id, WheelRollEvent.ShopCurrencyId]) CurrenciesController.Instance.Put(new Currency(60, id));
        game.Run(3);
        var sale = sales[money];
        sale.Ask(game);
        game.Until(() => game.IsShown(sale.Answer), "the question");
        var (purse, goods) = (sale.Purse(), sale.Goods());
        game.Run(90);
        Assert.Equal(lasts, game.IsShown(sale.Answer));
        if (lasts)
        {
            game.DoubleTap(sale.Answer);
            game.Until(() => sale.Goods() > goods, "what was paid for");
        }
        game.Run(0.5);
        game.Until(() => Web.Running == 0, "the save");
        Assert.Equal(lasts ? sale.Worth : (0, 0), (purse - sale.Purse(), sale.Goods() - goods));
    }
}
