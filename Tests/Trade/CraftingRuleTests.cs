namespace CopperKettle.Tests.Trade;

using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSInventory;
using NSInventory.Save;

public sealed class CraftingRuleTests : ShopGame
{
    static Craft Craft => CraftController.Instance.Craft;
    static CraftedItems Goods => InventoryController.Instance.CraftedItems;
    static Blueprint Row(string id) => BlueprintRepository.Instance.GetByID(id)!;
    static BlueprintHolder Learned(string id) => Craft.GetBlueprintHolder(id)!;

    [Fact]
    public void Milestones_make_a_blueprint_better_and_find_others()
    {
        var sword = Learned("Sword_1_1");
        var before = (Time: sword.GetCraftingTime(), Gold: sword.GetGold(1).Value, Iron: sword.GetResourcesCost()[0].Amount);
        for (var i = 0; i < 3; i++) sword.AddCraftCount();
        Assert.Equal(before.Time * 0.9f, sword.GetCraftingTime(), 3);
        Assert.Equal(1, Wallet.GetValue(ResearchScroll.Id));
        for (var i = 3; i < 140; i++) sword.AddCraftCount();
        Assert.Equal(before.Gold * 6 / 5, sword.GetGold(1).Value);
        Assert.Equal(before.Iron - 1, sword.GetResourcesCost()[0].Amount);
        Assert.Equal(0.5f, sword.GetQualityChanceBonus(), 3);
        Assert.True(sword.IsMaxCraftingUpgrades);
        Assert.Contains("Sword_2_1", Craft.DiscoveredBlueprints.Concat(Craft.Blueprints.Select(b => b.GetID())));
    }

    [Fact]
    public void A_recipe_uses_up_the_plainest_pieces_first()
    {
        var part = new BlueprintRecipeCraftedItem("Sword_1_1", 3);
        Assert.False(part.CanTake());
        Goods.Put(new CraftedItem("Sword_1_1", "Fine"), 5);
        Goods.Put(new CraftedItem("Sword_1_1", "Basic"), 1);
        Assert.True(part.CanTake() && part.IsBetterQuality);
        part.Take();
        Assert.Equal("Sword_1_1 Fine x3", string.Join(", ", Goods.GetAllStacks().Select(stack => $"{stack.Item} x{stack.Amount}")));
    }

    [Theory]
    [InlineData("Sword_1_1", "Basic", 30, 12)]
    [InlineData("Sword_1_1", "Legendary", 180, 27)]
    [InlineData("Armor_2_1", "Fine", -1, -1)]
    public void Quality_counts_in_value_and_power_also_of_what_was_never_learned(string id, string quality, long gold, int power)
    {
        var item = new CraftedItem(id, quality);
        Assert.Equal(gold >= 0 ? gold : (long)(item.Blueprint.gold * item.BlueprintQuality.ValueIncreases), item.Gold.Value);
        Assert.Equal(power >= 0 ? power : (int)(item.Blueprint.power * item.BlueprintQuality.StatIncreases), item.Power);
    }

    [Fact]
    public void Better_odds_are_worth_the_rare_ones()
    {
        int Better(float bonus) => Enumerable.Range(0, 4000).Count(_ => BlueprintQualityRepository.Instance.GetQuality(bonus).GetID() != CraftedItem.BasicQuality);
        Assert.InRange(Better(0), 500, 780);
        Assert.InRange(Better(1), 1120, 1440);
    }

    [Fact]
    public void Finds_have_room_each_and_what_does_not_fit_is_left()
    {
        var inventory = InventoryController.Instance;
        var room = inventory.Components.Capacity;
        inventory.PutComponents("Amber", room - 2);
        Assert.Equal(2, inventory.ComponentClampedAmount("Amber", 5));
        inventory.PutComponents("Amber", 5);
        Assert.True(inventory.IsComponentOnMaxAmount("Amber"));
        inventory.TakeComponents("Amber", room + 1);
        Assert.Equal(room, inventory.Components.Count("Amber"));
    }

    [Fact]
    public void A_masterpiece_on_offer_is_in_the_store_after_the_next_start()
    {
        var offered = new CraftedItem("Sword_1_1", "Epic");
        CraftController.Instance.MasterpieceCrafted(offered, null);
        CraftController.Instance.MasterpieceCrafted(offered, null);
        CraftController.Instance.MasterpieceCrafted(new CraftedItem("Sword_1_1", "Epic"), null);
        Assert.Equal(0, Goods.Count());
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Assert.Equal(2, Goods.Count(offered));
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Assert.Equal(2, Goods.Count(offered));
    }

    [Fact]
    public void A_craft_goes_on_while_the_game_is_closed()
    {
        CraftController.Instance.CraftItem(Row("Sword_1_1"));
        var ends = Craft.CraftedBlueprints.Single().CraftingTimer!.ScheduledAt;
        Game.Run(5);
        Game.CloseAndPlayOn();
        Game.OpenShop();
        var craft = Craft.CraftedBlueprints.Single();
        Assert.False(craft.IsCompleted);
        Assert.Equal(ends, craft.CraftingTimer!.ScheduledAt, TimeSpan.FromSeconds(1));
        Game.CloseAndPlayOn(TimeSpan.FromMinutes(1));
        Game.OpenShop();
        Assert.True(Craft.CraftedBlueprints.Single().IsCompleted);
        Assert.Equal(0, Craft.FreeSlotCount);
    }
}
