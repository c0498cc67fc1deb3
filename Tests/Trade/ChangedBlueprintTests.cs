namespace CopperKettle.Tests.Trade;

using System.Text.Json.Nodes;
using NSCraft;
using NSCraft.Save;
using NSInventory;

public class ChangedBlueprintTests
{
    static string Table => Path.Combine(App.DataFolder, "Craft/Blueprint.json");

    /// <summary>A new version may drop what players own: in the store, on a rack and at the workbench.</summary>
    [Fact]
    public void What_has_no_blueprint_any_more_is_out_of_sight_until_it_returns()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Sword_1_1", "Fine"), 2);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Armor_1_1", "Basic"), 1);
        CraftController.Instance.CraftItem(BlueprintRepository.Instance.GetByID("Sword_1_1")!);
        Directory.CreateDirectory(Path.GetDirectoryName(Table)!);
        var rows = JsonNode.Parse(NSServer.Server.GetData("Craft/Blueprint.json"))!;
        rows["repository"]!.AsArray().RemoveAt(0);
        File.WriteAllText(Table, rows.ToJsonString());

        game.CloseAndPlayOn();
        game.OpenShop();
        game.Run(60);
        Assert.Equal((1, 1), (InventoryController.Instance.CraftedItems.Count(), CraftController.Instance.Craft.FreeSlotCount));
        game.Tap("BottomMenu/inventory");
        game.Press(Key.Escape);
        game.Tap("BottomMenu/craft");
        Assert.DoesNotContain("Old Faithful", game.Text("CraftPanel"));
        game.AssertNoComplaints();

        File.Delete(Table);
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal((3, 0), (InventoryController.Instance.CraftedItems.Count(), CraftController.Instance.Craft.FreeSlotCount));
    }
}
