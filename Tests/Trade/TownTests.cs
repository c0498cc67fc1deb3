namespace CopperKettle.Tests.Trade;

using System.Numerics;
using NSBuilding.Save;
using NSBuilding.View;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSCraft;
using NSCraft.View;
using NSInventory.View;
using NSMap;
using NSMapCharacter.View;
using NSTownOrder;
using NSTownOrder.Save;
using NSTownOrder.View;

/// <summary>The town as a player knows it: by its buttons.</summary>
public class TownTests
{
    static ProfileData Data => Profile.Instance.ProfileData!;
    static BuildingInstance Forge => Data.Buildings.GetBuilding("Forge")!;
    static TownOrderHolder Orders => Data.TownOrderHolder;
    static long Gold => CurrenciesController.Instance.GetValue(NSCopperKettle.Model.Gold.Id);
    static long Crystals => CurrenciesController.Instance.GetValue(Crystal.Id);

    static HeadlessGame OpenTown(HeadlessGame game)
    {
        game.Tap("BottomMenu/buildings");
        game.Run(0.5);
        return game;
    }

    /// <summary>Something of a kind on which this can be read.</summary>
    static SceneObject With<T>(string text) where T : Component =>
        Scenes.All<T>().First(view => view.Object.All<Label>(includeInactive: false).Any(label => label.Text == text)).Object;

    [Fact]
    public void A_building_takes_gold_grows_while_the_game_is_closed_and_is_opened_by_hand()
    {
        using var game = OpenTown(HeadlessGame.Start("rich").OpenShop());
        game.Tap(With<BuildingView>("Forge"));
        game.Run(0.5);
        var price = Forge.GetGoldPrice(4).Value;
        Assert.Equal("0(+1)/4", game.Text("BuildingWindow/fillerText"));
        for (var i = 0; i < 5; i++) game.Tap("BuildingWindow/plus");
        Assert.Equal("0(+4)/4", game.Text("BuildingWindow/fillerText"));
        var gold = Gold;
        game.Tap("BuildingWindow/investGoldPriceText");
        Assert.Equal((gold - price, true, 1), (Gold, Forge.Upgrading, Forge.Level));
        Assert.False(game.IsShown("BuildingWindow/content"));

        game.CloseAndPlayOn(TimeSpan.FromSeconds(60));
        OpenTown(game.OpenShop());
        Assert.InRange(Forge.UpgradeTimer!.Remaining.TotalSeconds, 40, 60);
        game.CloseAndPlayOn(TimeSpan.FromSeconds(100));
        OpenTown(game.OpenShop());
        game.Tap(With<BuildingView>("Ready").Find("upgrade/ready")!);
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal((2, 4, false), (Forge.Level, Forge.Ticks, Forge.UpgradeReady));
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_worker_comes_with_her_workshop_and_learns_by_what_she_makes()
    {
        using var game = OpenTown(HeadlessGame.Start("rich").OpenShop());
        game.Tap(With<BuildingView>("Hire me!"));
        game.Run(0.5);
        game.Tap("BuyBuildingWindow/goldPrice");
        // She brings a blueprint along.
        game.Run(1);
        game.Tap("BlueprintResearch/continue");
        game.Run(0.5);
        // Her cloth comes from the dyer, who shares a plot.
        game.Tap(With<MultiBuildingsView>("Mines and mills"));
        game.Run(0.5);
        game.Tap(Scenes.All<SideIconView>().ElementAt(1).Object);
        game.Tap("BuildingWindow/buy");
        game.Run(0.5);
        Assert.Contains("Leather for your shop", game.Text("BuyBuildingWindow"));
        game.Tap("BuyBuildingWindow/goldPrice");
        Assert.Contains("Leather", game.Text("BuildingWindow"));
        game.Press(Key.Escape);
        game.Press(Key.Escape);

        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap("FurniturePanel/binsTab");
        game.Tap(With<ResourceBinItem>("Leather Bin"));
        game.Run(0.5);
        game.Tap("AddMapObjectInShop/confirm");
        Assert.Equal(40, Data.Resources.GetResourceInstance("Leather")!.Count);

        Craft(game, "Robe_1_1", "Clothes");
        Assert.Equal(2, Data.Workers.GetWorker("Posy")!.Experience);
        // A fine one waits for a decision until the next start.
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Contains(Data.CraftedItems.GetAllStacks(), stack => stack.Item.Id == "Robe_1_1");
        game.AssertNoComplaints();
    }

    /// <summary>From the craft button to the finished piece.</summary>
    static void Craft(HeadlessGame game, string blueprint, string? category = null)
    {
        if (!game.IsShown("CraftPanel/content")) game.Tap("BottomMenu/craft");
        game.Run(0.5);
        if (category != null) game.Tap(With<OnOffButton>(category));
        game.Tap(Scenes.All<ItemViewActive>().First(card => card.Blueprint.GetID() == blueprint).Object);
        game.Run(30);
        game.Tap(Scenes.All<NSCraft.View.CraftedItemView>().First().Object);
        game.Run(1);
    }

    static SceneObject Marlo => Scenes.All<MarloChibiView>().Single().Require<MapCharacterView>().CharacterBubble.GetBuyButton().Object;

    [Fact]
    public void Marlos_order_is_accepted_crafted_and_handed_over()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var order = Orders.CurrentTownOrderInstance!;
        var (item, count) = (order.CraftedItem!, order.CraftCount);
        Orders.TutorialCompleted();
        game.Tap(Marlo);
        game.Run(0.5);
        game.Tap("TownOrderPanel/Button");
        game.Tap("BlueprintInfo/close");
        game.Tap("TownOrderPanel/acceptButton");
        for (var i = 0; i < count; i++)
        {
            if (game.IsShown("TownOrderPanel/content")) game.Tap("TownOrderPanel/craftButton");
            Craft(game, item.Id);
        }
        var gold = Gold;
        game.Tap(Marlo);
        game.Run(0.5);
        game.Tap("TownOrderPanel/sellButton");
        Assert.Equal((gold + count * item.Gold.Value, 2, 1), (Gold, order.TokenCount, Orders.CompletedOrders));
        Assert.False(game.IsShown("TownOrderPanel/content"));

        game.CloseAndPlayOn(TimeSpan.FromMinutes(40));
        game.OpenShop();
        Assert.NotNull(Orders.CurrentTownOrderInstance);
        game.AssertNoComplaints();
    }

    [Fact]
    public void Marlo_waits_for_his_order_at_the_end_of_his_way()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var marlo = Scenes.All<MarloChibiView>().Single().Require<MapCharacterView>();
        game.Until(() => marlo.CurrentAction == null, "a walk");
        game.Run(0.1);
        TownOrderController.Instance.AcceptTownOrder();
        game.Run(60);
        var at = marlo.Transform.Position;
        Assert.InRange(Vector3.Distance(at, MapController.Instance.GetWorldPosition(MapController.Instance.GetMapTile(at))), 0, 0.01f);
    }

    [Theory]
    [InlineData("TownOrdersWindow")]
    [InlineData("TownOrderPanel")]
    public void At_midnight_an_open_window_counts_the_orders_of_the_new_day(string window)
    {
        using var game = HeadlessGame.Start("rich", date: HeadlessGame.Today.Date.AddHours(23.99)).OpenShop();
        Orders.TutorialCompleted();
        Orders.TownOrderCompleted();
        if (window == "TownOrderPanel") game.Tap(Marlo);
        else OpenTown(game).Tap("BuildingsPanel/townOrders");
        game.Run(0.5);
        Assert.Contains("Orders today 1/", game.Text(window));
        game.Skip(TimeSpan.FromMinutes(1));
        Assert.Contains("Orders today 0/", game.Text(window));
    }

    [Fact]
    public void Chests_and_crystals_reward_those_who_deliver_and_outlive_a_closed_game()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var order = Orders.TownOrderInstances[0];
        while (!order.CanClaimChest) order.SellTownOrder();
        for (var i = 0; i < 7; i++) Orders.TownOrderCompleted();
        CraftController.Instance.DiscoverBlueprint("Staff_1_1");
        game.CloseWindows();
        OpenTown(game);
        game.Tap("BuildingsPanel/townOrders");
        game.Run(0.5);
        Assert.Equal([true, false], new[] { "Staff", "Ring" }.Select(type => With<ImageText>(type).Find("known")!.Active));
        var crystals = Crystals;
        game.Tap("TownOrdersWindow/claimCrystalsButton");
        Assert.Equal((crystals + 15, 2), (Crystals, Orders.CompletedOrders));
        game.Run(0.5);
        game.Press(Key.Enter);
        game.Run(0.5);
        game.Tap(With<TownOrderCard>("Open the chest").Find("claimButton")!);
        Assert.False(Data.TownOrderHolder.TownOrderInstances[0].CanClaimChest);
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Contains(Data.CraftedItems.GetAllStacks(), stack => stack.Item.Quality != "Basic");
    }
}
