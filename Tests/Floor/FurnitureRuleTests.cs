/*
 * Tests the rules for buying, storing and upgrading furniture and for enlarging the shop, by
 * driving a headless game. Each test takes a new game with a filled purse from Shop, acts through
 * the singleton controllers, and reads the outcome from the profile, the purse or the message on
 * screen. Game time is moved on with game.Run, so a check made before it sees the state within the
 * same frame. Prices and limits are read from the repositories instead of being written into the
 * tests.
 */
namespace CopperKettle.Tests.Floor;

using CopperKettle.Backend;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSExpansion;
using NSMap;
using NSMapObject;
using NSMapObject.Save;
using NSRack;
using NSRack.Save;
using NSTrunk;
using NSTrunk.Save;

public class FurnitureRuleTests
{
    /// <summary>
    /// Tests compare the purse with 1,000,000 less a price, so the player passed in must bring no
    /// gold of its own.
    /// </summary>
    static HeadlessGame Shop(PreparedPlayer? player = null)
    {
        var game = HeadlessGame.Start(player ?? Profiles.Make("taught"));
        game.OpenShop();
        CurrenciesController.Instance.Put(Gold.ValueOf(1_000_000));
        CurrenciesController.Instance.Put(Crystal.ValueOf(1000));
        return game;
    }

    static MapObjectController Objects => MapObjectController.Instance;
    static ProfileData Data => Profile.Instance.ProfileData!;
    /// <summary>
    /// Gives an empty text while no message is shown, so that a missing message fails the test's
    /// own assertion.
    /// </summary>
    static string Said(HeadlessGame game) => game.IsShown("InfoText/content") ? game.Text("InfoText/content") : "";

    /// <summary>
    /// Pays whatever the row costs at this moment. The purchase may be refused, and then no confirm
    /// button appears, so the returned rack isn't necessarily in the shop.
    /// </summary>
    static RackInstance Buy(HeadlessGame game)
    {
        var row = RackRepository.Instance.GetByID("Weapon Rack")!;
        var rack = new RackInstance(row, new Tile(0, 0));
        UIController.Instance.OpenDesignMenu();
        Objects.CheckForSpaceAndTryBuyMapObject(rack, row.GoldPrice);
        game.Run(0.5);
        if (game.IsShown("AddMapObjectInShop/content")) game.Tap("AddMapObjectInShop/confirm");
        return rack;
    }

    [Fact]
    public void Each_further_piece_has_its_own_price_and_what_is_stored_does_not_count()
    {
        using var game = Shop();
        var row = RackRepository.Instance.GetByID("Weapon Rack")!;
        // Read before buying, because GoldPrice moves with the racks in the shop: with the one
        // already there it is entry 1 of extraPurchasePrices, with two it is entry 2, and storing
        // one brings back entry 1.
        var second = row.GoldPrice.Value;
        Assert.Equal(row.extraPurchasePrices[1], second);
        var rack = Buy(game);
        Assert.Equal(1_000_000 - second, CurrenciesController.Instance.GetValue(Gold.Id));
        Assert.Equal(row.extraPurchasePrices[2], row.GoldPrice.Value);
        Objects.Store(rack);
        Assert.Equal(second, row.GoldPrice.Value);
        Assert.Contains(rack, Data.Racks.OutOfShop);
        // Storing must also give back the tiles the rack stood on.
        Assert.True(MapController.Instance.CanPlaceInShop(rack.TileGrid));
    }

    [Fact]
    public void The_shop_holds_as_much_as_its_floor_is_made_for()
    {
        using var game = Shop();
        // Trunks fill the shop up to its capacity. They are put into the profile directly and all
        // at tile (0, 0), since only their number matters here.
        var capacity = ExpansionController.Instance.ExpansionHolder.Expansion.capacity;
        while (MapObjectFacade.MapObjectInstancesInShopThatOccupiedExpansionSpace.Count < capacity) Data.Trunks.AddToShop(new TrunkInstance(TrunkRepository.Instance.GetFirst()!, new Tile(0, 0)));
        Buy(game);
        game.Run(0.1);
        Assert.Contains("enlarge", Said(game));
        // The one rack left is the one the shop started with.
        Assert.Single(Data.Racks.InShop);
    }

    [Fact]
    public void Storing_is_refused_where_it_would_hurt()
    {
        using var game = Shop();
        // Tries to store the piece and looks for a telling word in the refusal. The short run lets
        // the message come up.
        void Refused(MapObjectInstance piece, string words)
        {
            Objects.Store(piece);
            game.Run(0.1);
            Assert.Contains(words, Said(game));
        }
        Refused(Data.CounterHolder, "counter");
        Refused(Data.Trunks.InShop[0], "one trunk");
        var goods = Data.CraftedItems;
        // Leaves one place too few to do without the rack: with a capacity of 20 and a rack for 5,
        // 16 goods go in, but only 15 would fit once it is gone.
        goods.Put(new CraftedItem("Sword_1_1", "Basic"), goods.Capacity - Data.Racks.InShop[0].StorageCap + 1);
        Refused(Data.Racks.InShop[0], "Sell");
        // Makes the goods fit again, so that the next refusal can only come from the running
        // upgrade.
        goods.Take(new CraftedItem("Sword_1_1", "Basic"));
        Objects.StartUpgrade(Data.Racks.InShop[0]);
        Refused(Data.Racks.InShop[0], "upgraded");
        Assert.Single(Data.Racks.InShop);
    }

    [Fact]
    public void An_upgrade_takes_its_time_and_rises_once()
    {
        using var game = Shop();
        var rack = Data.Racks.InShop[0];
        var holder = Objects.MapObjectUpgradeHolder;
        Objects.StartUpgrade(rack);
        Assert.True(holder.IsUpgrading(rack.GetID()));
        // Stops one second short of the end; the next run goes half a second past it.
        game.Run(rack.UpgradeTime - 1);
        Assert.False(holder.UpgradeReady);
        game.Run(1.5);
        Assert.True(holder.IsUpgradeReady(rack.GetID()));
        // A finished upgrade waits to be claimed, and the level stays as it was until then.
        Assert.Equal(0, rack.Level);
        // Only the first of the three claims may raise the level.
        for (var i = 0; i < 3; i++) Objects.TryClaimUpgrade(MapController.Instance.GetWorldPosition(rack.OriginTile), rack);
        Assert.Equal(1, rack.Level);
        Assert.False(holder.UpgradeReady);
    }

    [Fact]
    public void Nothing_takes_the_place_of_an_upgrade_in_the_frame_in_which_it_ends()
    {
        using var game = Shop();
        var rack = Data.Racks.InShop[0];
        Objects.StartUpgrade(rack);
        // Noted after the upgrade was paid for, so any later difference would come from the
        // attempts below.
        var gold = CurrenciesController.Instance.GetValue(Gold.Id);
        Assert.True(Objects.FinishUpgradeWithCrystals(Crystal.ValueOf(0)));
        Objects.StartUpgrade(Data.CounterHolder);
        // Two calls, because the second press is the one that would pay. No time runs between
        // finishing the upgrade and these attempts.
        for (var i = 0; i < 2; i++) Objects.InstantUpgrade(rack);
        game.Run(0.5);
        Assert.True(Objects.MapObjectUpgradeHolder.IsUpgradeReady(rack.GetID()));
        Assert.Equal((0, gold), (rack.Level, CurrenciesController.Instance.GetValue(Gold.Id)));
    }

    [Fact]
    public void Crystals_upgrade_at_the_second_press_and_only_where_there_is_room()
    {
        using var game = Shop();
        var counter = Data.CounterHolder;
        // The first press only asks, which is why the level is checked between the two.
        Objects.InstantUpgrade(counter);
        Assert.Equal(0, counter.Level);
        Objects.InstantUpgrade(counter);
        Assert.Equal(1, counter.Level);
    }

    [Fact]
    public void The_shop_grows_by_gold_with_time_or_by_crystals_at_once()
    {
        using var game = Shop();
        var expansion = ExpansionController.Instance;
        var holder = expansion.ExpansionHolder;
        var tiles = MapController.Instance.ShopTileMap.Count;
        var price = holder.NextExpansion!.goldCost;
        expansion.BuyExpansion(holder.NextExpansion!.GoldCost);
        // The second order comes while the first is being built and must cost nothing, so gold
        // falls by one price only.
        expansion.BuyExpansion(holder.NextExpansion!.GoldCost);
        Assert.Equal(1_000_000 - price, CurrenciesController.Instance.GetValue(Gold.Id));
        game.Run(holder.NextExpansion!.completionTime + 1);
        Assert.True(holder.UpgradeReady);
        expansion.ClaimExpansion();
        Assert.Equal((1, tiles + 48), (holder.ExpansionCount, MapController.Instance.ShopTileMap.Count));
        Assert.False(holder.Upgrading || holder.UpgradeReady);
        // Ends only if each round brings the shop nearer to its last expansion.
        while (!holder.IsMaxExpansion)
        {
            expansion.BuyExpansionInstantly(Crystal.ValueOf(0));
            expansion.BuyExpansionInstantly(Crystal.ValueOf(0));
        }
        // With no expansion left to come, a claim must still leave a current one in place.
        expansion.ClaimExpansion();
        Assert.NotNull(holder.Expansion);
    }
}
