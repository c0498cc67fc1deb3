namespace NSTutorial.Model;

using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSCustomer;
using NSInventory;
using NSInventory.View;
using NSQuest.Save;
using NSRack;
using NSTutorial.View;

// What can't be seen isn't sold.

public sealed class Furniture_01_Story_tut_03() : DialogueStep<Furniture_02_UnlockArmor_1_1>(DialogueSceneId)
{
    public const string DialogueSceneId = "tut_03_shop";

    /// <summary>Ember was happy.</summary>
    protected override void Afterwards()
    {
        var sword = BlueprintRepository.Instance.GetByID(Crafting_02_UnlockSword_1_1.BlueprintId)!;
        InventoryController.Instance.PutCraftedItems(new CraftedItem(sword, BlueprintQualityRepository.Instance.BasicQuality), 2);
    }
}

public sealed class Furniture_02_UnlockArmor_1_1() : UnlockStep<Furniture_03_CraftArmor_1_1>(BlueprintId)
{
    public const string BlueprintId = "Armor_1_1";
}

public sealed class Furniture_03_CraftArmor_1_1()
    : CraftStep<Furniture_04_PickUpArmor_1_1>(Furniture_02_UnlockArmor_1_1.BlueprintId, "CraftArmorTutorial_01");

public sealed class Furniture_04_PickUpArmor_1_1()
    : PickUpStep<Furniture_05_ShowTrunkInfo>(Furniture_02_UnlockArmor_1_1.BlueprintId, "CraftArmorTutorial_02");

public sealed class Furniture_05_ShowTrunkInfo() : WatchStep<Furniture_06_Story_tut_04>(2);

public sealed class Furniture_06_Story_tut_04() : DialogueStep<Furniture_07_BuyRack>(DialogueSceneId)
{
    public const string DialogueSceneId = "tut_04_shop";

    protected override void Afterwards() => Tutorial.TutorialHolder.RemoveLockButton(typeof(TutorialLockButtonDesign));
}

public sealed class Furniture_07_BuyRack : BuyFurnitureStep<AdvanceCrafting_01_MakeGold>
{
    public const string EmmaId = "Emma", BlairId = "Blair", ViridId = "Virid";
    const string ArmorRack = "Armor Rack";

    protected override bool IsOwned => RackController.Instance.Racks.InShop.Exists(rack => rack.MapObjectId == ArmorRack);
    protected override Currency Price => RackRepository.Instance.GetByID(ArmorRack)!.GoldPrice;

    protected override Place[] WayToPiece =>
    [
        Place.On<TutorialAddMapObjectInShopConfirmButton>().Saying("CraftArmorTutorial_05"),
        Place.On<RackItem>(card => card.Rack.GetID() == ArmorRack).Saying("CraftArmorTutorial_04"),
        Place.On<TutorialFurnitureButton>().Saying("CraftArmorTutorial_04"),
        Place.On<TutorialLockButtonDesign>().Saying("CraftArmorTutorial_03"),
    ];

    /// <summary>Word gets round. Virid introduces herself later.</summary>
    protected override void Afterwards()
    {
        foreach (var id in (string[])[EmmaId, BlairId, ViridId]) GrantTutorialHero(id);
        CustomerController.Instance.Customers.IntroCompleted(ViridId);
        Tutorial.StartTutorial(nameof(UpgradeItem));
    }

    public static QuestHero GrantTutorialHero(string heroId) => Recruits.Bring(heroId);
}
