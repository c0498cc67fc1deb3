namespace CopperKettle.Tests.Trade;

using NSBuilding;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSCraft.View;
using NSInventory;
using NSInventory.Save;
using NSRack;

/// <summary>By buttons alone, as after the first day.</summary>
public sealed class WorkbenchTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("taught").OpenShop();

    static Craft Craft => CraftController.Instance.Craft;
    static CraftedItems Goods => InventoryController.Instance.CraftedItems;

    public void Dispose() => game.Dispose();

    void TapQueue() => game.Tap(Scenes.All<CraftedItemView>().First().Object);

    void CraftSword()
    {
        game.Tap("BottomMenu/craft");
        game.Tap(Scenes.All<ItemViewActive>().First(card => card.Blueprint.GetID() == "Sword_1_1").Object.Find("craft")!);
    }

    /// <summary>Whatever quality the dice gave.</summary>
    void PickUp()
    {
        TapQueue();
        if (game.IsShown("Masterpiece/content")) game.Tap("Masterpiece/collectButton");
    }

    [Fact]
    public void A_sword_is_crafted_picked_up_and_stands_on_the_rack()
    {
        CraftSword();
        Assert.InRange(Profile.Instance.ProfileData!.AnalyticsHolder.ResourcesSpentCount, 1, 20);
        Assert.False(game.IsShown("CraftPanel/content"));
        game.Run(25);
        Assert.Contains("Ready", game.Text("CraftQueue"));
        PickUp();
        Assert.Empty(Craft.CraftedBlueprints);
        Assert.Equal(1, Goods.Count());
        game.Run(4);
        Assert.Equal("Sword_1_1", RackController.Instance.Racks.ItemsOnRacks.Single().Id);
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_piece_flies_to_its_rack_when_no_window_hides_it()
    {
        static bool IsSeen() => Scenes.All<CraftedItemQualityViewShop>().Any(piece => piece.Object.Find("item")!.Require<MapSprite>().Enabled);
        CraftSword();
        game.Run(1);
        game.Tap("BottomMenu/craft");
        CraftController.Instance.PickupCraftedItem(new CraftedItem("Sword_1_1", "Basic"), Scenes.All<CraftedItemView>().First());
        game.Run(4);
        Assert.False(IsSeen());
        game.CloseWindows();
        game.Run(0.3);
        Assert.True(IsSeen());
        game.Tap("BottomMenu/craft");
        game.Run(4);
        Assert.False(IsSeen());
        game.CloseWindows();
        game.Run(0.3);
        Assert.True(IsSeen());

        // What was sold meanwhile doesn't set out again.
        game.Tap("BottomMenu/craft");
        game.Run(1);
        InventoryController.Instance.TakeCraftedItems(new CraftedItem("Sword_1_1", "Basic"), 1);
        game.CloseWindows();
        game.Run(0.3);
        Assert.False(IsSeen());
    }

    [Fact]
    public void Without_room_in_the_store_a_piece_stays_where_it_is()
    {
        CraftSword();
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Armor_1_1", "Basic"), Goods.Capacity);
        game.Run(25);
        TapQueue();
        Assert.Contains("or sell something", game.Text("InfoText"));
        Assert.Equal((0, 0), (Craft.FreeSlotCount, Craft.GetBlueprintHolder("Sword_1_1")!.CraftCount));
        InventoryController.Instance.TakeCraftedItems(new CraftedItem("Armor_1_1", "Basic"), 1);
        PickUp();
        Assert.Equal((1, 1), (Craft.FreeSlotCount, Craft.GetBlueprintHolder("Sword_1_1")!.CraftCount));
    }

    [Fact]
    public void Quick_hands_take_one_finished_piece_after_the_other_and_nothing_that_is_still_at_work()
    {
        for (var i = 0; i < 2; i++) Craft.AddSlotCount();
        var sword = BlueprintRepository.Instance.GetByID("Sword_1_1")!;
        for (var i = 0; i < 2; i++) CraftController.Instance.CraftItem(sword);
        foreach (var crafted in Craft.CraftedBlueprints) crafted.CraftedItem.ForceQuality(BlueprintQualityRepository.Instance.GetByID("Basic")!);
        game.Run(25);
        CraftController.Instance.CraftItem(sword);
        game.Run(0.2);
        game.Tap(Scenes.All<CraftedItemView>().Last().Object);
        for (var i = 0; i < 3; i++)
        {
            game.Run(0.2);
            game.TapAt(Pointer.Position, isSecond: true);
        }
        Assert.False(Assert.Single(Craft.CraftedBlueprints).IsCompleted);
        Assert.Null(Keys.TopWindow);
    }

    [Fact]
    public void Finer_pieces_are_used_up_only_when_the_player_says_so()
    {
        var needsSwords = new Blueprint { id = "Sword_5_1", craftedItemsCost = [new RecipeCraftedItem { id = "Sword_1_1", amount = 2 }] };
        BlueprintRepository.Instance.RemoveByID("Sword_5_1");
        BlueprintRepository.Instance.Add(needsSwords);
        Craft.AddNewBlueprintHolder(needsSwords);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Sword_1_1", "Fine"), 3);
        CraftController.Instance.CraftItem(needsSwords);
        game.Run(0.5);
        game.Tap("YesNoWindow/no");
        Assert.Equal((3, 0), (Goods.Count(), Craft.CraftedBlueprints.Count));
        CraftController.Instance.CraftItem(needsSwords);
        game.Run(0.5);
        game.Tap("YesNoWindow/yes");
        Assert.Equal((1, 1), (Goods.Count(), Craft.CraftedBlueprints.Count));
    }

    [Fact]
    public void What_goes_into_crafting_is_counted()
    {
        CraftSword();
        game.Run(25);
        PickUp();
        var finer = new Blueprint { id = "Sword_5_1", resourcesCost = [new("Iron", 3)], componentCost = [new("Oak Bark", 2)] };
        BlueprintRepository.Instance.RemoveByID("Sword_5_1");
        BlueprintRepository.Instance.Add(finer);
        Craft.AddNewBlueprintHolder(finer);
        InventoryController.Instance.PutComponents("Oak Bark", 5);
        CraftController.Instance.CraftItem(finer);
        Assert.Contains("""
            "craftedItemsCount":2,"componentSpendCount":2,"resoursesSpent":[{"id":"Iron","value":7}]
            """, Json.Write(Profile.Instance.ProfileData!.AnalyticsHolder));
    }

    [Fact]
    public void Who_cannot_wait_pays_with_energy()
    {
        CraftSword();
        game.Run(1);
        TapQueue();
        var energy = CurrenciesController.Instance.GetValue(Energy.Id);
        game.Tap("CraftedItemRushWindow/energyPrice");
        game.Run(0.5);
        Assert.False(game.IsShown("CraftedItemRushWindow/content"));
        Assert.True(Craft.CraftedBlueprints.Single().IsCompleted);
        Assert.InRange(CurrenciesController.Instance.GetValue(Energy.Id), 1, energy - 1);
    }

    [Fact]
    public void The_second_place_is_free_and_opens_the_panel_again()
    {
        CraftSword();
        game.Run(1);
        game.Tap("BottomMenu/craft");
        game.Skip(TimeSpan.FromMinutes(1));
        Assert.DoesNotContain("Pick it up", game.Text("UnlockCraftingSlots"));
        game.Tap("UnlockCraftingSlots/crystalPrice");
        game.Run(0.5);
        Assert.True(game.IsShown("CraftPanel/content"));
        Assert.Equal(1, Craft.FreeSlotCount);
    }

    [Fact]
    public void Who_thinks_about_paying_for_a_place_hears_that_one_gets_free()
    {
        CraftController.Instance.BuyCraftingSlot(Craft.NextCraftingSlot!.CrystalCost);
        for (var i = 0; i < 2; i++)
        {
            game.CloseWindows();
            CraftSword();
        }
        game.Run(1);
        game.Tap("BottomMenu/craft");
        Assert.DoesNotContain("Pick it up", game.Text("UnlockCraftingSlots"));
        game.Skip(TimeSpan.FromMinutes(1));
        Assert.Contains("Pick it up", game.Text("UnlockCraftingSlots"));
        game.Press(Key.Escape);
        game.Tap("BottomMenu/craft");
        Assert.Contains("Something is ready. Pick it up", game.Text("UnlockCraftingSlots"));
    }

    /// <summary>The first hour sells it there.</summary>
    [Fact]
    public void A_place_bought_at_the_blueprints_brings_their_counters_back()
    {
        game.Tap("BottomMenu/craft");
        CraftController.Instance.CloseCraftPanel();
        CraftController.Instance.OpenUnlockCraftingSlots();
        game.Tap("UnlockCraftingSlots/crystalPrice");
        Assert.True(game.IsShown("ResearchScrollView"));
    }

    [Fact]
    public void A_place_bought_over_the_blueprints_leaves_their_list_where_it_was()
    {
        foreach (var row in BlueprintRepository.Instance.GetAll()) Craft.AddNewBlueprintHolder(row);
        game.Tap("BottomMenu/craft");
        var list = game.Object("CraftPanel/cards").Require<ScrollView>();
        list.VerticalPosition = 0;
        var seen = list.Offset;
        CraftController.Instance.OpenUnlockCraftingSlots();
        game.Tap("UnlockCraftingSlots/crystalPrice");
        game.Run(0.5);
        Assert.True(seen.Y > 100);
        Assert.Equal(seen, list.Offset);
    }

    [Fact]
    public void A_place_bought_at_a_piece_leads_back_to_where_the_piece_was_seen()
    {
        CraftSword();
        game.Run(1);
        game.Tap("BottomMenu/inventory");
        CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Sword_1_1", CraftedItem.BasicQuality));
        game.Tap("BlueprintInfo/craftButton");
        game.Tap("UnlockCraftingSlots/crystalPrice");
        game.Run(0.5);
        game.Tap("BlueprintInfo/close");
        game.Tap("InventoryPanel/close");
    }

    /// <summary>Who sells with it is led here from what is sold out.</summary>
    [Fact]
    public void Enter_buys_no_place_at_the_workbench()
    {
        CraftController.Instance.BuyCraftingSlot(Craft.NextCraftingSlot!.CrystalCost);
        CurrenciesController.Instance.Put(Gold.ValueOf(99_999));
        PlayerLevelController.Instance.Level.AddExperience(9999);
        game.CloseWindows();
        for (var i = 0; i < 2; i++)
        {
            CraftSword();
            game.CloseWindows();
        }
        game.Tap("BottomMenu/craft");
        game.Run(0.5);
        game.Press(Key.Enter);
        Assert.True(game.IsShown("UnlockCraftingSlots/content"));
        Assert.Equal(2, Craft.SlotCount);
    }

    [Fact]
    public void Two_masterpieces_are_shown_one_after_the_other_and_both_are_kept()
    {
        CurrenciesController.Instance.Put(Crystal.ValueOf(100));
        CraftController.Instance.MasterpieceCrafted(new CraftedItem("Sword_1_1", "Fine"), null);
        CraftController.Instance.MasterpieceCrafted(new CraftedItem("Armor_1_1", "Epic"), null);
        game.Run(4);
        game.Tap("Masterpiece/upgradeButton");
        Assert.Contains("Fine", game.Text("Masterpiece"));
        game.Tap("Masterpiece/upgradeButton");
        game.Run(0.5);
        Assert.Contains("Superior", game.Text("Masterpiece"));
        game.Tap("Masterpiece/collectButton");
        game.Run(0.5);
        Assert.Contains("Epic", game.Text("Masterpiece"));
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.Equal("Armor_1_1 Epic, Sword_1_1 Superior", string.Join(", ", Goods.GetAllStacks().Select(stack => stack.Item.GetID()).Order()));
    }

    [Fact]
    public void A_new_blueprint_is_shown_beside_the_scroll_that_comes_with_it()
    {
        for (var i = 0; i < 9; i++) Craft.GetBlueprintHolder("Sword_1_1")!.AddCraftCount();
        game.CloseWindows();
        CraftSword();
        game.Run(25);
        PickUp();
        game.Run(1);
        Assert.Equal("Something for you For getting better at “Old Faithful” You received: Research scroll x1 x1 Copper Tongue New blueprint Continue", game.Text("ItemsReceived"));
    }

    [Fact]
    public void Before_and_after_learning_one_hears_what_is_still_missing()
    {
        Craft.DiscoverBlueprint("Sword_2_1");
        CurrenciesController.Instance.Put(ResearchScroll.ValueOf(1));
        game.Tap("BottomMenu/craft");
        game.Tap(Scenes.All<ItemViewResearch>().First(card => card.Object.Active).Object);
        Assert.Contains("Making it also takes: Ember at level 2, Oak Bark", game.Text("BlueprintResearch"));
        game.Tap("BlueprintResearch/confirmButton");
        game.Run(1);
        Assert.Contains("Still missing: Ember at level 2, Oak Bark", game.Text("BlueprintResearch"));
        game.CloseWindows();

        // The workbench may be full: a place more wouldn't help.
        CraftSword();
        CraftController.Instance.ForceOpenCraftPanel();
        game.Tap(Scenes.All<ItemViewRequiredWorkerLevel>().First(card => card.Object.Active).Object);
        Assert.Contains("Ember can do that from level 2", game.Text("InfoText"));
        Assert.False(game.IsShown("UnlockCraftingSlots/content"));
    }

    [Fact]
    public void A_blueprint_to_come_can_be_pressed_only_to_hire_somebody_for_it()
    {
        Craft.AddNewBlueprintHolder(BlueprintRepository.Instance.GetByID("Robe_1_1")!);
        foreach (var (type, needsSomebody) in ((string, bool)[])[("Sword", false), ("Robe", true)])
        {
            CraftController.Instance.OpenCraftPanel(type);
            game.Run(0.1);
            Assert.Equal(needsSomebody, Scenes.All<ItemViewCountNeeded>().First(card => card.Object.Active).Require<Button>().CanUse);
        }
    }

    [Fact]
    public void What_comes_next_is_said_where_the_mouse_rests()
    {
        string Resting(string path)
        {
            Pointer.Move(HeadlessGame.PlaceOf(game.Object(path)));
            game.Run(0.6);
            return game.IsShown("TooltipView/content") ? game.Text("TooltipView") : "";
        }
        Assert.Contains("Level 2 brings:\nRug\nUmbrella Barrel", Resting("PlayerLevelView"));
        Assert.Equal("", Resting("BottomMenu/craft"));
        foreach (var id in (string[])["Sword_2_1", "Armor_2_1", "Sword_4_1"]) Craft.DiscoverBlueprint(id);
        CurrenciesController.Instance.Put(ResearchScroll.ValueOf(2));
        Resting("PlayerLevelView");
        Assert.Equal("You can research a new blueprint.", Resting("BottomMenu/craft"));
    }

    [Fact]
    public void What_is_missing_leads_to_where_it_comes_from()
    {
        NSResource.ResourceController.Instance.Resources.GetResourceInstance("Iron")!.Take(40);
        CurrenciesController.Instance.Put(Crystal.ValueOf(1));
        CraftSword();
        game.Run(0.5);
        Assert.Contains("0 / 4", game.Text("MissingRequirements"));
        game.Tap("MissingRequirements/crystalPrice");
        game.Tap("MissingRequirements/crystalPrice");
        game.Run(0.5);
        Assert.False(game.IsShown("MissingRequirements/content"));
        Assert.Equal(40, NSResource.ResourceController.Instance.Resources.GetResourceInstance("Iron")!.Count);
    }

    [Fact]
    public void Crystals_that_were_asked_for_one_resource_fill_no_other_bin()
    {
        BuildingController.Instance.BuyBuilding(BuildingRepository.Instance.GetByID("Sawmill")!, Gold.ValueOf(0));
        Profile.Instance.ProfileData!.ResourceBins.AddToShop(new NSResourceBin.Save.ResourceBinInstance(NSResourceBin.ResourceBinRepository.Instance.GetByID("Wood Bin")!, new(0, 0)));
        game.Run(1);
        game.CloseWindows();
        CurrenciesController.Instance.Put(Crystal.ValueOf(5));
        var resources = NSResource.ResourceController.Instance.Resources;
        var (iron, wood) = (resources.GetResourceInstance("Iron")!, resources.GetResourceInstance("Wood")!);
        iron.Take(40);
        CraftController.Instance.NotifyAll("OnShowMissingRequirements", new List<BlueprintRecipe> { new BlueprintRecipeResource("Iron", 1), new BlueprintRecipeResource("Wood", 3) });
        game.Run(0.5);
        game.Tap("MissingRequirements/crystalPrice");
        iron.Put(1);
        Assert.Equal("Wood", game.Object("MissingRequirements/resourceIcon").Require<Image>().Sprite?.Name);
        game.Tap("MissingRequirements/crystalPrice");
        Assert.True(wood.CanProduce);
        game.Tap("MissingRequirements/crystalPrice");
        Assert.False(wood.CanProduce);
    }

    [Fact]
    public void What_has_to_be_crafted_first_is_found_in_front_of_the_piece_that_needs_it()
    {
        CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Sword_5_1", CraftedItem.BasicQuality));
        CraftController.Instance.NotifyAll("OnShowMissingRequirements", new List<BlueprintRecipe> { new BlueprintRecipeCraftedItem("Sword_3_1", 1) });
        game.Run(0.5);
        game.Tap("MissingRequirements/craftFirst/Button");
        game.Run(0.5);
        // Whoever is at the blueprints stays there: the shop isn't seen in between.
        CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem("Sword_5_1", CraftedItem.BasicQuality));
        CraftController.Instance.NotifyAll("OnShowMissingRequirements", new List<BlueprintRecipe> { new BlueprintRecipeCraftedItem("Sword_3_1", 1) });
        game.Run(0.5);
        game.Tap("MissingRequirements/craftFirst/Button");
        Assert.Equal(1, game.Object("CraftPanel/content").Require<OpacityGroup>().Alpha);
        game.Tap("CraftPanel/close");
    }

    [Fact]
    public void What_nobody_makes_yet_leads_to_the_building_that_will()
    {
        BuildingController.Instance.BuyBuilding(BuildingRepository.Instance.GetByID("Tailor Shop")!, Gold.ValueOf(0));
        game.Run(1);
        game.CloseWindows();
        CraftController.Instance.CraftItem(BlueprintRepository.Instance.GetByID("Robe_1_1")!);
        game.Run(0.5);
        game.Tap("MissingRequirements/goToTown/Button");
        game.Run(0.5);
        Assert.Contains("Tannery", game.Text("BuildingWindow"));
    }
}
