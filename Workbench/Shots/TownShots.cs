/*
 * Builds up a town through the controllers and shows its buildings, workers and orders. In opens
 * the shop, runs the steps and lets the screen settle; Town adds Prepare and the way into the
 * town, so its steps begin with the town open. Prepare leaves buildings in different states, and
 * the pictures rely on them by name: the Forge partly paid, the Barracks being upgraded, the
 * Rangers' Lodge ready, the Mage Guild at its highest level. A change there changes several
 * pictures.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using NSBuilding;
using NSBuilding.Save;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSInventory;
using NSTownOrder;
using NSTownOrder.Save;
using NSWorker;

/// <summary>The town, its buildings and their workers, and what it orders.</summary>
static class TownShots
{
    /// <summary>
    /// Asked for anew at each use and not kept, because each picture is taken in a game of its own.
    /// </summary>
    static Buildings Buildings => BuildingController.Instance.Buildings;

    static Shot In(string name, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        steps(game);
        game.Run(0.6);
    });

    /// <summary>As far as the next level, which is then built.</summary>
    static void Fill(string id)
    {
        var building = Buildings.GetBuilding(id)!;
        // Pays exactly what is missing: with 10 needed and 4 done it invests 6. The upgrade can
        // start only when the level is paid in full.
        building.Invest(building.Progress.Needed - building.Progress.Done);
        building.CheckStartUpgrade();
    }

    static void Raise(string id, int level)
    {
        // Ends at the wanted level, at the highest one, or at once if the town has no such
        // building. So 99 for the Mage Guild means as far as it goes. Unlike Fill, it raises the
        // level without waiting for a timer.
        while (Buildings.GetBuilding(id) is { IsMaxLevel: false } building && building.Level < level)
        {
            building.Invest(building.Progress.Needed - building.Progress.Done);
            building.LevelUp();
        }
    }

    /// <summary>A town in which everything happens at once.</summary>
    static void Prepare()
    {
        CurrenciesController.Instance.Put(Gold.ValueOf(5000));
        Raise("Mage Guild", 99);
        Raise("Forge", 3);
        Buildings.GetBuilding("Forge")!.Invest(6);
        Fill("Barracks");
        Fill("Rangers' Lodge");
        // The timer exists only because Fill has just started the upgrade. Completing it leaves
        // the new level to be taken, which "building-better" does.
        Buildings.GetBuilding("Rangers' Lodge")!.UpgradeTimer!.Complete();
    }

    static Shot Town(string name, Action<HeadlessGame> steps) => In(name, game =>
    {
        Prepare();
        game.Tap("BottomMenu/buildings");
        game.Run(0.5);
        steps(game);
    });

    /// <summary>
    /// A building that the town does not own yet gets a fresh instance, made only to be shown and
    /// not added to the town.
    /// </summary>
    static void Select(string id) => BuildingController.Instance.BuildingSelected(Buildings.GetBuilding(id) ?? new BuildingInstance(BuildingRepository.Instance.GetByID(id)!));

    static TownOrderHolder Orders => TownOrderController.Instance.TownOrderHolder;

    /// <summary>Marlo brings an order; the player may have some of the goods.</summary>
    static void Order(HeadlessGame game, bool isAccepted, int held)
    {
        // The order is read first, as its item decides which goods the player gets. With 0 held
        // nothing is put in the store; 1 and 5 give the pictures of an order begun and one that
        // can be filled.
        var order = Orders.CurrentTownOrderInstance!;
        if (held > 0) InventoryController.Instance.PutCraftedItems(order.CraftedItem!, held);
        if (isAccepted) TownOrderController.Instance.AcceptTownOrder();
        game.Run(1);
        TownOrderController.Instance.OpenTownOrderPanel();
    }

    public static readonly Shot[] All =
    [
        Town("town", _ => { }),
        Town("building", _ => Select("Forge")),
        Town("building-group", game => game.Tap(game.Find<NSBuilding.View.MultiBuildingsView>().Object)),
        Town("building-upgrading", _ => Select("Barracks")),
        Town("building-max", _ => Select("Mage Guild")),
        Town("building-locked", _ => Select("Herb Garden")),
        Town("building-buy", _ => BuildingController.Instance.OpenBuyBuildingWindow(BuildingRepository.Instance.GetByID("Carpenters' Yard")!)),
        Town("building-buy-mill", _ => BuildingController.Instance.OpenBuyBuildingWindow(BuildingRepository.Instance.GetByID("Dye works")!)),
        Town("building-better", _ => BuildingController.Instance.BuildingLevelUp(Buildings.GetBuilding("Rangers' Lodge")!)),
        Town("town-orders", game =>
        {
            // The blueprints are made known before the orders are touched. Then the first order is
            // refused and the last one is sold until its chest can be claimed, so one list shows
            // several states.
            foreach (var id in (string[])["Robe_1_1", "Bow_1_1", "Staff_1_1"]) CraftController.Instance.DiscoverBlueprint(id);
            var all = Orders.TownOrderInstances;
            all[0].Refuse();
            while (!all[^1].CanClaimChest) all[^1].SellTownOrder();
            for (var i = 0; i < 3; i++) Orders.TownOrderCompleted();
            // That brings news, which waits until the town is closed.
            Shots.CloseAll(game);
            // CloseAll has closed the town too, so it is opened again.
            game.Tap("BottomMenu/buildings");
            game.Run(0.5);
            game.Tap("BuildingsPanel/townOrders");
        }),
        In("marlo", game => game.Run(2)),
        In("marlo-waits", game =>
        {
            TownOrderController.Instance.AcceptTownOrder();
            // Only the message of a pickup is sent, with one piece of the ordered item; nothing is
            // really crafted.
            CraftController.Instance.NotifyAll("OnCraftedBlueprintPickup", new CraftedBlueprint(Orders.CurrentTownOrderInstance!.CraftedItem!, 1));
        }),
        In("order-new", game => Order(game, false, 0)),
        In("order-accepted", game => Order(game, true, 1)),
        In("order-ready", game => Order(game, true, 5)),
        In("workers", game =>
        {
            // Bought for 0 gold, so the purse does not matter. The windows it brings are closed
            // before the menu below is tapped.
            BuildingController.Instance.BuyBuilding(BuildingRepository.Instance.GetByID("Tailor Shop")!, Gold.ValueOf(0));
            Shots.CloseAll(game);
            game.Tap("BottomMenu/characters");
            game.Tap("Characters/workersTab");
        }),
        In("worker-info", game => WorkerController.Instance.ShowWorkerInfo(WorkerController.Instance.Workers.WorkerInstances[0])),
        In("worker-level-up", game => WorkerController.Instance.Workers.WorkerInstances[0].AddXP(12)),
    ];
}
