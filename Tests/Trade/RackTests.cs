namespace CopperKettle.Tests.Trade;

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
