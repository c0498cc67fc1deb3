/*
 * Steps that take the player from earning gold through the first bought buildings and a leather
 * bin to the talk about finer things. Each step names its successor as a type, and that name is
 * what the save keeps. Robe crafting comes between the bin and the last talk. TownGuide buys the
 * buildings on the player's behalf, so asking it whether one is open may spend gold.
 */
namespace NSTutorial.Model;

using NSBuilding;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSInventory.View;
using NSResourceBin;
using NSTutorial.View;

// The player's own money, and what it opens.

public sealed class AdvanceCrafting_01_MakeGold : TutorialStep
{
    public const long GoldTaskTargetAmount = 250;

    public AdvanceCrafting_01_MakeGold() =>
        CurrencyGoalTutorialTask.Show("TutorialMakeGold", Gold.Id, GoldTaskTargetAmount, () => OnceInShop(GoOn<AdvanceCrafting_02_Story_tut_05>));
}

/// <summary>No step leads here any more, but older saves do.</summary>
public sealed class AdvanceCrafting_01_ReachLevel2 : TutorialStep
{
    public AdvanceCrafting_01_ReachLevel2()
    {
        Say("TutorialReachLv2");
        // Without a current level the comparison is false, so the step goes on waiting.
        When(() => PlayerLevelController.Instance.Level.CurrentLevel?.LevelNumber >= 2, () => OnceInShop(GoOn<AdvanceCrafting_02_Story_tut_05>));
    }
}

/// <summary>Buildings that the tutorial opens with the player's gold.</summary>
static class TownGuide
{
    /// <summary>Steps ask again and again until there is enough: nobody has to hear each time that there isn't.</summary>
    public static bool Open(string buildingId)
    {
        // Buys at most once: an open building is not paid for again. An unknown id or too little
        // gold buys nothing, and the answer is read again after the attempt.
        var town = BuildingController.Instance;
        if (!town.Buildings.IsBuildingUnlocked(buildingId) && BuildingRepository.Instance.GetByID(buildingId) is { } building
            && CurrenciesController.Instance.CanTake(building.GoldCost))
            town.BuyBuilding(building, building.GoldCost);
        return town.Buildings.IsBuildingUnlocked(buildingId);
    }
}

public sealed class AdvanceCrafting_02_Story_tut_05() : DialogueStep<AdvanceCrafting_03_BuyLeatherBin>(DialogueSceneId)
{
    public const string TailorShopBuildingId = "Tailor Shop", DialogueSceneId = "tut_05_shop";

    /// <summary>
    /// The result is ignored: if the gold doesn't suffice, the talk goes on and the next step tries
    /// again.
    /// </summary>
    protected override void Before() => TownGuide.Open(TailorShopBuildingId);
}

public sealed class AdvanceCrafting_03_BuyLeatherBin : BuyFurnitureStep<AdvanceCrafting_05_CraftRobes>
{
    public const string LeatherResourceBuildingId = "Dye works";
    const string LeatherBin = "Leather Bin";

    protected override bool IsOwned => ResourceBinController.Instance.ResourceBins.InShop.Exists(bin => bin.MapObjectId == LeatherBin);
    protected override Currency Price => ResourceBinRepository.Instance.GetByID(LeatherBin)!.GoldPrice;

    /// <summary>
    /// The dye works are tried only once the tailor shop is open, as &amp;&amp; stops at the first
    /// false.
    /// </summary>
    protected override bool IsPossible =>
        TownGuide.Open(AdvanceCrafting_02_Story_tut_05.TailorShopBuildingId) && TownGuide.Open(LeatherResourceBuildingId);

    /// <summary>
    /// From the last press back to the first: the confirm button wins as soon as it can be pressed,
    /// the shop's design button only while nothing above it can.
    /// </summary>
    protected override Place[] WayToPiece =>
    [
        Place.On<TutorialAddMapObjectInShopConfirmButton>().Saying("BuyLeatherBin_03"),
        Place.On<ResourceBinItem>(card => card.ResourceBin.GetID() == LeatherBin).Saying("BuyLeatherBin_02"),
        Place.On<TutorialBinsButton>().Saying("BuyLeatherBin_02"),
        Place.On<TutorialFurnitureButton>().Saying("BuyLeatherBin_02"),
        Place.On<TutorialLockButtonDesign>().Saying("BuyLeatherBin_01"),
    ];
}

/// <summary>Finer things need finds, and somebody who fetches them.</summary>
public sealed class AdvanceCrafting_06_Tier2Info() : DialogueStep<Quests_02_HireVirid>(DialogueSceneId)
{
    public const string DialogueSceneId = "tut_06_shop";

    protected override void Afterwards() => Tutorial.TutorialHolder.RemoveLockButton(typeof(TutorialLockButtonCharacters));
}
