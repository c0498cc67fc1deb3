namespace CopperKettle.Tests.Trade;

using NSBuilding;
using NSBuilding.Model;
using NSBuilding.Save;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSInventory;
using NSResource.Save;
using NSTownOrder;
using NSTownOrder.Save;

public class TownRuleTests
{
    static ProfileData Data => Profile.Instance.ProfileData!;
    static ResourceInstance Iron => Data.Resources.GetResourceInstance("Iron")!;

    /// <summary>The first ten investments have one price, the next ten another. Each is rounded on its own, halves to the even neighbour.</summary>
    [Theory]
    [InlineData(1.5f, 8, 4, 5, 10, 46)]
    [InlineData(0.5f, 0, 1, 5, 0, 2)]
    [InlineData(0.5f, 0, 1, 7, 0, 4)]
    [InlineData(1.1f, 0, 1, 15, 0, 16)]
    [InlineData(1.7f, 0, 1, 5, 0, 8)]
    public void An_investment_costs_what_the_table_and_the_building_say(float multiplier, int done, int count, int low, int high, long price)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        BuildingTicksRepository.Instance.LoadFromJsonString($$"""
            {"repository":[{"tier":"1","ticks":{"min":0,"max":9},"goldPrice":{{low}}},{"tier":"2","ticks":{"min":10,"max":19},"goldPrice":{{high}}}]}
            """);
        var building = new BuildingInstance(new Building { id = "Test", tierMultiplier = multiplier });
        building.Invest(done);
        Assert.Equal(price, building.GetGoldPrice(count).Value);
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(52, 10)]
    [InlineData(100_000, 30)]
    public void Resources_come_while_the_game_is_closed_until_the_bins_are_full(int secondsAway, int more)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var full = Iron.MaxCount;
        Assert.Null(Iron.ProductionTimer);
        Iron.Take(30);
        game.CloseAndPlayOn(TimeSpan.FromSeconds(secondsAway));
        game.OpenShop();
        Assert.InRange(Iron.Count, full - 30 + more, Math.Min(full, full - 30 + more + 1));
        Assert.Equal(Iron.Count == full, Iron.ProductionTimer == null);
        game.Run(11);
        Assert.InRange(Iron.Count, Math.Min(full, full - 30 + more + 2), full);
    }

    static (TownOrderInstance Order, CraftedItems Goods) Accepted(params (string Quality, int Amount)[] held)
    {
        var order = Data.TownOrderHolder.CurrentTownOrderInstance!;
        TownOrderController.Instance.AcceptTownOrder();
        foreach (var (quality, amount) in held) InventoryController.Instance.PutCraftedItems(new CraftedItem(order.CraftedItem!.Id, quality), amount);
        return (order, new CraftedItems(order.CraftedItem!.Id));
    }

    sealed record CraftedItems(string Id)
    {
        public long this[string quality] => Data.CraftedItems.GetCraftedItemStack(new CraftedItem(Id, quality))?.Amount ?? 0;
    }

    [Fact]
    public void Finer_goods_go_to_the_town_only_when_the_player_says_so()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (order, goods) = Accepted(("Fine", 3), ("Basic", 1));
        TownOrderController.Instance.SellTownOrder(order);
        Assert.Equal((3, 1), (goods["Fine"], goods["Basic"]));
        game.Run(0.5);
        game.Tap("YesNoWindow/yes");
        Assert.Equal((2, 0, 2), (goods["Fine"], goods["Basic"], order.TokenCount));
    }

    [Fact]
    public void An_order_whose_time_ends_is_over_whatever_question_is_open()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (order, goods) = Accepted(("Fine", 3));
        TownOrderController.Instance.SellTownOrder(order);
        game.Run(0.5);
        order.TimerOrder!.Complete();
        game.Run(0.5);
        Assert.False(game.IsShown("YesNoWindow/content"));
        Assert.Equal((3, 0, false), (goods["Fine"], order.TokenCount, order.IsAvailable));
        game.AssertNoComplaints();
    }
}
