namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSCraft.View;
using NSInventory;
using NSResource;
using NSWorker;

/// <summary>The workbench and what comes of it.</summary>
static class CraftShots
{
    static Shot In(string name, Action<HeadlessGame> steps, string profile = "rich") => new(name, game =>
    {
        game.OpenShop();
        steps(game);
        // News waits for its moment.
        while (PopupController.Instance.WindowsCount > 0 && Keys.TopWindow == null) game.Run(0.1);
        game.Run(0.6);
    }, profile);

    static Craft Craft => CraftController.Instance.Craft;
    static Blueprint Row(string id) => BlueprintRepository.Instance.GetByID(id)!;

    /// <summary>A blueprint in every state, and some goods.</summary>
    static void Learn(HeadlessGame game)
    {
        CurrenciesController.Instance.Put(ResearchScroll.ValueOf(2));
        while (Craft.SlotCount < 4) CraftController.Instance.UnlockCraftingSlot();
        foreach (var id in (string[])["Bow_1_1", "Staff_1_1", "Sword_3_1"]) Craft.AddNewBlueprintHolder(Row(id));
        foreach (var id in (string[])["Bow_2_1", "Sword_2_1"]) Craft.DiscoverBlueprint(id);
        foreach (var worker in (string[])["Posy", "Bram"]) WorkerController.Instance.Workers.UnlockWorker(WorkerRepository.Instance.GetByID(worker)!);
        var staff = Craft.GetBlueprintHolder("Staff_1_1")!;
        while (!staff.IsMaxCraftingUpgrades) staff.AddCraftCount();
        for (var i = 0; i < 5; i++) Craft.GetBlueprintHolder("Sword_1_1")!.AddCraftCount();
        CraftController.Instance.BookmarkBlueprint(Row("Sword_1_1"), true);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Sword_1_1", "Basic"), 4);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Staff_1_1", "Fine"), 2);
        game.Run(1);
        while (PopupController.Instance.WindowsCount > 0)
        {
            game.Press(Key.Escape);
            game.Run(1);
        }
        game.Run(3);
    }

    static void OpenPanel(HeadlessGame game)
    {
        Learn(game);
        CraftController.Instance.CraftItem(Row("Sword_1_1"));
        game.Run(4);
        game.Tap("BottomMenu/craft");
    }

    public static readonly Shot[] All =
    [
        In("craft", OpenPanel),
        In("craft-queue", game =>
        {
            while (Craft.SlotCount < 4) CraftController.Instance.UnlockCraftingSlot();
            Craft.AddNewBlueprintHolder(Row("Sword_2_1"));
            foreach (var id in (string[])["Sword_1_1", "Armor_1_1", "Sword_2_1"]) CraftController.Instance.CraftItem(Row(id));
            game.Run(19.4);
        }),
        In("craft-info", game =>
        {
            Learn(game);
            CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Staff_3_1", "Basic"));
        }),
        In("craft-milestones", game =>
        {
            Learn(game);
            CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Sword_1_1", "Basic"));
            game.Run(0.5);
            game.Tap("BlueprintInfo/milestonesTab");
        }),
        In("craft-info-research", game =>
        {
            Learn(game);
            CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Sword_2_1", "Basic"));
        }),
        In("craft-info-held", game =>
        {
            Learn(game);
            InventoryController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Staff_1_1", "Fine"));
        }),
        In("craft-dismantle", game =>
        {
            Learn(game);
            InventoryController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Staff_1_1", "Fine"));
            game.Run(0.5);
            game.Tap("BlueprintInfo/discardButton");
        }),
        In("craft-research", game =>
        {
            Learn(game);
            CraftController.Instance.ShowBlueprintResearchPanel(Row("Sword_2_1"));
        }),
        In("craft-research-poor", game => CraftController.Instance.ShowBlueprintResearchPanel(Row("Sword_3_1"))),
        In("craft-learned", game =>
        {
            Learn(game);
            CraftController.Instance.ResearchBlueprint(Row("Sword_2_1"));
        }),
        In("craft-learned-early", game => CraftController.Instance.DiscoverBlueprint("Ring_1_1")),
        In("craft-found", game =>
        {
            for (var i = 0; i < 10; i++) Craft.GetBlueprintHolder("Sword_1_1")!.AddCraftCount();
            for (game.Run(1); !game.IsShown("ItemsReceived/item/found"); game.Run(1)) game.Press(Key.Escape);
        }),
        In("craft-no-bookmarks", game =>
        {
            game.Tap("BottomMenu/craft");
            game.Tap("CraftPanel/bookmarks");
        }),
        In("craft-carpenter-missing", game => CraftController.Instance.OpenCraftPanel("Bow")),
        In("craft-milestone-reached", game => CraftController.Instance.NotifyAll("OnCraftingUpgradeLevelUp", Row("Sword_1_1").CraftingUpgrades[0].Property, Craft.GetBlueprintHolder("Sword_1_1"))),
        In("craft-rush", game =>
        {
            CraftController.Instance.CraftItem(Row("Armor_1_1"));
            game.Run(8);
            game.Tap(Scenes.All<CraftedItemView>().First().Object);
        }),
        In("craft-place", game =>
        {
            CraftController.Instance.BuyCraftingSlot(Craft.NextCraftingSlot!.GoldCost);
            CraftController.Instance.CraftItem(Row("Sword_1_1"));
            game.Run(25);
            CraftController.Instance.OpenUnlockCraftingSlots();
        }),
        In("craft-place-free", game => CraftController.Instance.OpenUnlockCraftingSlots(), "taught"),
        In("craft-missing-resource", game =>
        {
            ResourceController.Instance.Resources.GetResourceInstance("Iron")!.Take(38);
            CraftController.Instance.CraftItem(Row("Armor_1_1"));
        }),
        In("craft-missing-parts", game => CraftController.Instance.NotifyAll("OnShowMissingRequirements", Row("Robe_5_1").GetRecipe())),
        In("craft-missing-bin", game => CraftController.Instance.NotifyAll("OnShowMissingRequirements", Row("Bow_1_1").GetRecipe())),
        In("craft-masterpiece", game => CraftController.Instance.MasterpieceCrafted(new CraftedItem("Robe_2_1", "Superior"), null)),
        In("craft-masterpiece-last", game => CraftController.Instance.MasterpieceCrafted(new CraftedItem("Sword_5_1", "Legendary"), null)),
        new("craft-collected", game =>
        {
            game.OpenShop();
            for (var i = 0; i < 3; i++) InventoryController.Instance.PutCraftedItems(new CraftedItem("Sword_1_1", "Fine"), 1);
            CraftController.Instance.CraftItem(Row("Sword_1_1"));
            game.Run(20);
            game.Tap(Scenes.All<CraftedItemView>().First().Object);
            game.Run(1.3);
        }),
        In("craft-new", game => game.Tap("BottomMenu/craft"), "taught"),
    ];
}
