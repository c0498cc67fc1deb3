namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSInventory;
using NSResource;
using NSWorker;

/// <summary>The workbench and what comes of it.</summary>
static class CraftShots
{

    static Shot In(string name, Action<HeadlessGame> steps, string profile = "rich") => new(name, game =>
    {
        game.OpenShop(Shots.Language);
        steps(game);
        game.Run(0.6);
    }, profile);

    static Craft Craft => CraftController.Instance.Craft;

    /// <summary>A blueprint in every state, and some goods.</summary>
    static void Learn(HeadlessGame game)
    {
        CurrenciesController.Instance.Put(ResearchScroll.ValueOf(2));
        while (Craft.SlotCount < 4) CraftController.Instance.UnlockCraftingSlot();
        foreach (var id in (string[])["Bow_1_1", "Staff_1_1", "Sword_3_1"]) Craft.AddNewBlueprintHolder(BlueprintRepository.Instance.GetByID(id)!);
        foreach (var id in (string[])["Bow_2_1", "Sword_2_1"]) Craft.DiscoverBlueprint(id);
        foreach (var worker in (string[])["Posy", "Bram"]) WorkerController.Instance.Workers.UnlockWorker(WorkerRepository.Instance.GetByID(worker)!);
        var staff = Craft.GetBlueprintHolder("Staff_1_1")!;
        while (!staff.IsMaxCraftingUpgrades) staff.AddCraftCount();
        for (var i = 0; i < 5; i++) Craft.GetBlueprintHolder("Sword_1_1")!.AddCraftCount();
        CraftController.Instance.BookmarkBlueprint(BlueprintRepository.Instance.GetByID("Sword_1_1")!, true);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Sword_1_1", "Basic"), 4);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Staff_1_1", "Fine"), 2);
        game.Run(1);
        while (game.IsShown("ItemsReceived/content")) { game.Tap("ItemsReceived/continue"); game.Run(2); }
    }

    static void OpenPanel(HeadlessGame game)
    {
        Learn(game);
        CraftController.Instance.CraftItem(BlueprintRepository.Instance.GetByID("Sword_1_1")!);
        game.Run(4);
        game.Tap("BottomMenu/craft");
    }

    public static readonly Shot[] All =
    [
        In("craft", OpenPanel),
        In("craft-queue", game =>
        {
            while (Craft.SlotCount < 4) CraftController.Instance.UnlockCraftingSlot();
            Craft.AddNewBlueprintHolder(BlueprintRepository.Instance.GetByID("Sword_2_1")!);
            foreach (var id in (string[])["Sword_1_1", "Armor_1_1", "Sword_2_1"]) CraftController.Instance.CraftItem(BlueprintRepository.Instance.GetByID(id)!);
            game.Run(19.4);
        }),
        In("craft-new", game => game.Tap("BottomMenu/craft"), "taught"),
    ];
}
