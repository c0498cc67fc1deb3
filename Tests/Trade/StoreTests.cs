namespace CopperKettle.Tests.Trade;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSInventory;

public sealed class StoreTests
{
    sealed class Broken : IObserver
    {
        [ObserverMethod] void OnComponentCountChange(KeyIntPair component) => throw new InvalidOperationException("torn");
    }

    [Fact]
    public void Finds_arrive_whoever_stumbles_over_them()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var (store, broken) = (InventoryController.Instance, new Broken());
        store.Attach(broken);
        store.PutComponents("Oak Bark", 2);
        Assert.Equal(2, store.Components.Count("Oak Bark"));
        Assert.StartsWith($"ForcePutComponents failed: component 'Oak Bark', amount 2, stacks 1, nullStacks 0, nullItems 0, componentAmount 2, capacity {store.Components.Capacity}\n",
            Assert.Single(game.Complaints));
        Assert.Contains("torn", game.Complaints[0]);
    }

    /// <summary>Also a purchase that took its time.</summary>
    [Fact]
    public void What_is_received_while_the_inventory_is_open_is_found_there()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Tap("BottomMenu/inventory");
        game.Tap("InventoryPanel/consumablesTab");
        new NSReward.Model.ConsumableReward($"{NSConsumables.ConsumableRepository.Instance.GetAll()[0].GetID()}|3").Claim();
        Assert.Contains("x3", game.Text("InventoryPanel"));
    }

    [Fact]
    public void Goods_are_seen_from_the_first_when_they_are_opened_or_put_in_order()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        foreach (var row in BlueprintRepository.Instance.GetAll())
            foreach (var quality in (string[])["Basic", "Fine"]) InventoryController.Instance.PutCraftedItems(new CraftedItem(row.GetID(), quality), 1);
        var cards = game.Object("InventoryPanel/inventoryItems/cards").Require<ScrollView>();
        foreach (var press in (string[])["BottomMenu/inventory", "InventoryPanel/inventoryItems/Button", "BottomMenu/inventory"])
        {
            game.Tap(press);
            game.Run(0.5);
            Assert.Equal(0, cards.Offset.Y);
            cards.VerticalPosition = 0;
            Assert.True(cards.Offset.Y > 100);
            if (press == "InventoryPanel/inventoryItems/Button") game.Press(Key.Escape);
        }
    }
}
