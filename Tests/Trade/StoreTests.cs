namespace CopperKettle.Tests.Trade;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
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
}
