namespace CopperKettle.Tests.Trade;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCraft.Save;
using NSCustomer;
using NSInventory;
using NSMapObject;
using NSRack;
using NSRack.Save;
using NSRack.View;

public sealed class RackTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("taught").OpenShop();

    public void Dispose() => game.Dispose();

    static CurrenciesController Wallet => CurrenciesController.Instance;
    static InventoryController Store => InventoryController.Instance;
    static RackController Racks => RackController.Instance;
    static CraftedItem Item(string id, string quality = "Basic") => new(id, quality);
    static string Shown => string.Join(' ', Racks.Racks.ItemsOnRacks.Select(item => item.Id));

    [Fact]
    public void Goods_go_where_there_is_a_place_for_them_and_what_is_sold_is_replaced()
    {
        Store.PutCraftedItems(Item("Robe_1_1"), 1);
        Assert.Equal("", Shown);
        Store.PutCraftedItems(Item("Sword_1_1"), 3);
        Assert.Equal("Sword_1_1 Sword_1_1", Shown);
        Store.PutCraftedItems(Item("Bow_1_1"), 1);
        Store.TakeCraftedItems(Item("Sword_1_1"), 1);
        // What lies in store longest comes first.
        Assert.Equal("Sword_1_1 Bow_1_1", Shown);
        Store.TakeCraftedItems(Item("Sword_1_1"), 1);
        Assert.Equal("Bow_1_1 Sword_1_1", Shown);

        Store.LockCraftedItem(Item("Sword_1_1"));
        Assert.Equal("Bow_1_1", Shown);
        Store.PutCraftedItems(Item("Sword_1_1"), 1);
        Assert.Equal("Bow_1_1", Shown);
        Store.UnlockCraftedItem(Item("Sword_1_1"));
        Assert.Equal("Bow_1_1 Sword_1_1", Shown);
    }

    [Fact]
    public void A_rack_that_is_stored_away_leaves_its_goods_to_the_others_and_takes_its_energy_with_it()
    {
        var second = new RackInstance(RackRepository.Instance.GetByID("Weapon Rack")!, new Tile(8, 8));
        Store.PutCraftedItems(Item("Sword_1_1"), 3);
        MapObjectController.Instance.NotifyAll("OnBuyMapObject", second);
        Assert.Equal("Sword_1_1 Sword_1_1 Sword_1_1", Shown);
        Assert.Equal(100, Wallet.MaxEnergy);
        Wallet.Put(Energy.ValueOf(100));
        MapObjectController.Instance.Store(second);
        Assert.Equal("Sword_1_1 Sword_1_1", Shown);
        Assert.Empty(second.Slots);
        Assert.Equal(50, Wallet.GetValue(Energy.Id));
    }

    [Fact]
    public void A_place_is_emptied_and_filled_by_hand()
    {
        Store.PutCraftedItems(Item("Sword_1_1"), 2);
        Store.PutCraftedItems(Item("Staff_1_1"), 1);
        Racks.OpenRackContentWindow(Racks.Racks.InShop[0]);
        game.Run(0.5);
        SceneObject First() => Scenes.All<RackContentButton>().First(button => button.Object.Active).Object;
        game.Tap(First());
        Assert.Equal("Sword_1_1", Shown);
        game.Tap(First());
        game.Run(0.3);
        game.Tap(Scenes.All<NSInventory.View.CraftedItemView>().Last(card => card.Object.Active).Object);
        Assert.Equal("Sword_1_1 Staff_1_1", Shown);
        Assert.True(game.IsShown("RackContentWindow/places"));
        game.Press(Key.Escape);
    }

    [Fact]
    public void The_goods_for_another_rack_are_seen_from_the_first()
    {
        MapObjectController.Instance.NotifyAll("OnBuyMapObject", new RackInstance(RackRepository.Instance.GetByID("Weapon Rack")!, new Tile(8, 8)));
        foreach (var id in (string[])["Sword", "Staff", "Bow"])
            for (var tier = 1; tier <= 4; tier++) Store.PutCraftedItems(Item($"{id}_{tier}_1"), 3);
        var list = game.Object("RackContentWindow/pieces").Require<ScrollView>();
        foreach (var rack in Racks.Racks.InShop)
        {
            Racks.OpenRackContentWindow(rack);
            Racks.OpenRackContentInventory(rack.CurrentSlots[0]);
            game.Run(0.5);
            Assert.Equal(0, list.Offset.Y);
            list.VerticalPosition = 0;
            Assert.True(list.Offset.Y > 100);
        }
    }

    SceneObject Place(int at) => Scenes.All<RackContentButton>().Where(button => button.Object.Active).ElementAt(at).Object;
    static NSInventory.View.CraftedItemView[] Cards => [.. Scenes.All<NSInventory.View.CraftedItemView>().Where(card => card.Object.Active)];

    /// <summary>A piece stands on one rack at most, and only while it may be sold.</summary>
    static void CheckShown()
    {
        foreach (var shown in Racks.Racks.ItemsOnRacks.GroupBy(item => item))
            Assert.True(shown.Count() <= (Store.CraftedItems.IsCraftedItemLocked(shown.Key.GetID()) ? 0 : Store.CraftedItems.Count(shown.Key)),
                $"{shown.Count()} x {shown.Key.GetID()} shown, {Store.CraftedItems.Count(shown.Key)} in store");
    }

    [Fact]
    public void What_is_locked_while_a_place_is_filled_is_not_offered_for_it()
    {
        Store.PutCraftedItems(Item("Sword_1_1"), 2);
        Racks.OpenRackContentWindow(Racks.Racks.InShop[0]);
        game.Run(0.5);
        game.Tap(Place(0));
        game.TapAt(Pointer.Position, isSecond: true);
        Assert.False(game.IsShown("RackContentWindow/choice"));
        game.Tap(Place(0));
        game.Run(0.3);
        game.Tap(Cards[0].Object.Find("lockButton")!);
        Assert.Empty(Cards);
        Assert.True(game.IsShown("RackContentWindow/noItems"));
        game.Press(Key.Escape);
        Assert.True(game.IsShown("RackContentWindow/places"));
        Assert.False(Place(1).Find("itemGroup")!.Active);
        Store.UnlockCraftedItem(Item("Sword_1_1"));
        Assert.Equal("Sword_1_1 Sword_1_1", Shown);
    }

    sealed class Trunks : IObserver
    {
        public int Filled;
        [ObserverMethod] void OnPutCraftedItemInTrunk(NSTrunk.Save.TrunkInstance trunk, CraftedItem item) => Filled++;
    }

    [Fact]
    public void What_is_unlocked_goes_where_new_pieces_go()
    {
        Store.PutCraftedItems(Item("Bow_1_1"), 1);
        Store.LockCraftedItem(Item("Sword_1_1"));
        Store.PutCraftedItems(Item("Sword_1_1"), 3);
        var trunks = new Trunks();
        Racks.Attach(trunks);
        Store.UnlockCraftedItem(Item("Sword_1_1"));
        Assert.Equal(("Bow_1_1 Sword_1_1", 2), (Shown, trunks.Filled));
        // What stands there already isn't put there again.
        Store.UnlockCraftedItem(Item("Sword_1_1"));
        Assert.Equal(("Bow_1_1 Sword_1_1", 4), (Shown, trunks.Filled));
    }

    [Fact]
    public void A_piece_that_a_saved_rack_shows_without_having_it_is_gone_at_the_next_start()
    {
        Store.PutCraftedItems(Item("Sword_1_1"), 1);
        Store.PutCraftedItems(Item("Bow_1_1"), 1);
        Store.LockCraftedItem(Item("Bow_1_1"));
        var rack = Racks.Racks.InShop[0];
        foreach (var (place, ghost) in rack.CurrentSlots.Skip(1).Zip((string[])["Sword_1_1", "Bow_1_1"]))
            rack.PutOnRack(new KeyCraftedItemPair(place.GetID(), Item(ghost)));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal("Sword_1_1", Shown);
    }

    [Fact]
    public void Whatever_is_made_locked_moved_and_sold_in_any_order_racks_and_store_agree()
    {
        var random = new Random(5);
        CraftedItem[] goods = [Item("Sword_1_1"), Item("Sword_1_1", "Fine"), Item("Bow_1_1"), Item("Staff_1_1"), Item("Robe_1_1")];
        for (var i = 0; i < 1500; i++)
        {
            var (item, rack) = (goods[random.Next(goods.Length)], Racks.Racks.InShop[0]);
            switch (random.Next(9))
            {
                case 0 or 1: Store.PutCraftedItems(item, random.Next(1, 3)); break;
                case 2 or 3: Store.TakeCraftedItems(item, 1); break;
                case 4: Store.LockCraftedItem(item); break;
                case 5: Store.UnlockCraftedItem(item); break;
                case 6 when Cards is { Length: > 0 } cards: game.Tap(cards[random.Next(cards.Length)].Object); break;
                case 7 when Cards is { Length: > 0 } cards: game.Tap(cards[random.Next(cards.Length)].Object.Find("lockButton")!); break;
                default:
                    if (!game.IsShown("RackContentWindow/content")) Racks.OpenRackContentWindow(rack);
                    game.Run(0.3);
                    if (game.IsShown("RackContentWindow/places")) game.Tap(Place(random.Next(rack.CurrentSlots.Count)));
                    break;
            }
            CheckShown();
            if (i % 150 != 0) continue;
            game.CloseAndPlayOn();
            game.OpenShop();
            CheckShown();
        }
        game.AssertNoComplaints();
    }

    [Fact]
    public void The_more_is_shown_the_sooner_the_next_customer_comes()
    {
        static double Seconds() => CustomerSystemRepository.Instance.CustomerSystem.SpawnTime.TotalSeconds;
        var empty = Seconds();
        Store.PutCraftedItems(Item("Sword_1_1"), 2);
        var some = Seconds();
        var rack = Racks.Racks.InShop[0];
        for (var i = 0; i < 20; i++) rack.PutOnRack(new KeyCraftedItemPair($"more {i}", Item("Sword_1_1")));
        Assert.True(empty > some && some > Seconds());
    }
}
