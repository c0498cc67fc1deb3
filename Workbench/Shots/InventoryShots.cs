/*
 * Builds named shots of the inventory's tabs and of the window for picking a consumable. Collect
 * fills the stores with goods, finds, supplies and gifts, and has to run before a panel opens on
 * them. In then taps through to a tab, while the picking window is opened directly.
 */
namespace CopperKettle.Workbench;

using NSConsumables;
using NSCraft;
using NSCraft.Save;
using NSDiary;
using NSDiary.Save;
using NSInventory;
using NSQuest;

/// <summary>What the player holds.</summary>
static class InventoryShots
{
    static Shot In(string name, string? tab) => new(name, game =>
    {
        game.OpenShop();
        Collect();
        game.Tap("BottomMenu/inventory");
        // A null tab leaves the inventory on the one it opens with.
        if (tab != null) game.Tap("InventoryPanel/" + tab);
        game.Run(0.6);
    });

    static void Collect()
    {
        var inventory = InventoryController.Instance;
        string[] qualities = ["Basic", "Fine", "Basic", "Superior", "Epic", "Basic", "Legendary"];
        // One counter runs on through the loops below, so qualities and amounts vary but are the
        // same each time.
        var at = 0;
        // The quality is read before at++ takes effect. With at = 5 this puts in 2 Basic items,
        // since 1 + 5 % 4 is 2, and leaves at = 6.
        foreach (var row in BlueprintRepository.Instance.GetAll().Where(row => row.Tier <= 3)) inventory.CraftedItems.Put(new CraftedItem(row.GetID(), qualities[at % 7]), 1 + at++ % 4);
        // One of the goods is locked, after they have been put in, so that a locked item can be
        // seen too.
        inventory.LockCraftedItem(new CraftedItem("Armor_1_1", "Fine"));
        foreach (var row in QuestRepository.Instance.GetAll()) inventory.ForcePutComponents(row.Component, 1 + at++ % 15);
        foreach (var row in ConsumableRepository.Instance.GetAll()) inventory.PutConsumable(row.GetID(), 1 + at++ % 4);
        // Gifts are kept by the diary, not by the inventory controller used above.
        foreach (var row in GiftRepository.Instance.GetAll()) DiaryController.Instance.Gifts.Put(new GiftInstance(row), 1 + at++ % 3);
    }

    public static readonly Shot[] All =
    [
        In("inventory-goods", null), In("inventory-finds", "componentsTab"), In("inventory-gifts", "giftsTab"), In("inventory-supplies", "consumablesTab"),
        new("inventory-pick", game =>
        {
            game.OpenShop();
            Collect();
            // The callback does nothing, because the shot shows the choice and makes none.
            ConsumableController.Instance.OpenConsumablePanel(["QuestComponentsBoost", "QuestExperienceBoost", "QuestSpeedBoost", "QuestPowerBoost"], _ => { });
            game.Run(0.6);
        }),
    ];
}
