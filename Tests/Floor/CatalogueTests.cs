namespace CopperKettle.Tests.Floor;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSDecoration;
using NSDecoration.Save;
using NSInventory.View;
using NSMapObject;
using NSTrunk;
using NSTrunk.Save;

public class CatalogueTests
{
    static ProfileData Data => Profile.Instance.ProfileData!;

    static HeadlessGame Catalogue(Action prepare)
    {
        var game = HeadlessGame.Start("rich").OpenShop();
        prepare();
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        return game;
    }

    static string[] Cards<T>() where T : FurnitureItem => [.. Scenes.All<T>().Select(card => string.Join(' ', card.Object.All<Label>(includeInactive: false).Select(label => label.Text)))];

    [Fact]
    public void The_best_stored_piece_is_placed_first_and_for_free()
    {
        var (simple, good) = (default(TrunkInstance)!, default(TrunkInstance)!);
        using var game = Catalogue(() =>
        {
            var row = TrunkRepository.Instance.GetFirst()!;
            (simple, good) = (new TrunkInstance(row, new Tile(0, 0)), new TrunkInstance(row, new Tile(0, 0)));
            for (var i = 0; i < 4; i++) good.LevelUp();
            Data.Trunks.AddToOutOfShop(simple);
            Data.Trunks.AddToOutOfShop(good);
        });
        var gold = CurrenciesController.Instance.GetValue(Gold.Id);
        Assert.Contains("Trunk 2 stored Place Level 5 Holds 24", Cards<TrunkItem>());
        game.Tap(Scenes.All<TrunkItem>().First().Object);
        game.Run(0.7);
        game.Tap("AddMapObjectInShop/confirm");
        Assert.Equal([simple], Data.Trunks.OutOfShop);
        Assert.Contains(good, Data.Trunks.InShop);
        Assert.Equal(gold, CurrenciesController.Instance.GetValue(Gold.Id));
    }

    [Fact]
    public void As_many_as_may_stand_in_the_shop_are_offered()
    {
        using var game = Catalogue(() =>
        {
            var row = TrunkRepository.Instance.GetFirst()!;
            while (row.InShopCount < row.MaxCount) Data.Trunks.AddToShop(new TrunkInstance(row, new Tile(0, 0)));
        });
        Assert.Equal("Big Trunk", Assert.Single(Cards<TrunkItem>())[..9]);
        MapObjectController.Instance.Store(Data.Trunks.InShop[1]);
        game.Tap("FurniturePanel/decorationsTab");
        game.Tap("FurniturePanel/racksTab");
        Assert.Contains("Trunk 1 stored Place Level 1 Holds 15", Cards<TrunkItem>());
    }

    [Fact]
    public void A_page_without_a_piece_left_says_so()
    {
        using var game = Catalogue(() =>
        {
            foreach (var row in NSResourceBin.ResourceBinRepository.Instance.GetAll())
                while (row.InShopCount < row.MaxCount) Data.ResourceBins.AddToShop(new NSResourceBin.Save.ResourceBinInstance(row, new Tile(0, 0)));
        });
        Assert.DoesNotContain("They all stand in your shop already.", game.Text("FurniturePanel"));
        game.Tap("FurniturePanel/binsTab");
        Assert.Contains("They all stand in your shop already.", game.Text("FurniturePanel"));
    }

    [Fact]
    public void Decorations_open_by_level_and_gifts_are_listed_once_they_are_owned()
    {
        using var game = Catalogue(() => Data.Decorations.AddToOutOfShop(new DecorationInstance(DecorationRepository.Instance.GetByID("Cat Cushion")!, new Tile(0, 0))));
        game.Tap("FurniturePanel/decorationsTab");
        var cards = Cards<DecorationItem>();
        Assert.Contains(cards, card => card.StartsWith("Cat Cushion 1 stored Place"));
        Assert.DoesNotContain(cards, card => card.StartsWith("Music Box"));
        Assert.Contains(cards, card => card.StartsWith("Aquarium") && card.Contains($"/{DecorationRepository.Instance.GetByID("Aquarium")!.MerchantLevel}"));
        game.Tap(Scenes.All<DecorationItem>().First(card => card.Object.All<Label>().Any(label => label.Text == "Aquarium")).Object);
        game.Run(0.3);
        Assert.True(game.IsShown("FurniturePanel/content"));
        Data.Decorations.AddToShop(new DecorationInstance(DecorationRepository.Instance.GetByID("Music Box")!, new Tile(0, 0)));
        game.Tap("FurniturePanel/racksTab");
        game.Tap("FurniturePanel/decorationsTab");
        Assert.Contains(Cards<DecorationItem>(), card => card.StartsWith("Music Box") && card.Contains("50"));
    }
}
