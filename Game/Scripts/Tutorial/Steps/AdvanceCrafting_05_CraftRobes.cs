/*
 * Takes the player from the first robe to the next researched blueprint. The constructor reads the
 * workbench's state, so a resumed step leads only as far as is still needed. Observer methods stop
 * the hand and renew the progress while the robes are made. Once the target is discovered,
 * Research leads through the panel, LeavePanel waits until it is closed, and the next step begins.
 */
namespace NSTutorial.Model;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSCraft.View;
using NSTutorial.View;

/// <summary>
/// Whoever makes a thing often enough learns the next one: the first robe with the hand, the others alone, then the new blueprint is
/// studied.
/// </summary>
public sealed class AdvanceCrafting_05_CraftRobes : TutorialStep
{
    public const string IngredientBlueprintId = "Robe_1_1", TargetBlueprintId = "Robe_2_1", CraftRobesTaskLocalizationKey = "TutorialCraftRobes";

    static Craft Craft => CraftController.Instance.Craft;
    static bool IsResearched => Craft.GetBlueprintHolder(TargetBlueprintId) != null;
    static bool IsDiscovered => Craft.DiscoveredBlueprints.Contains(TargetBlueprintId);
    static int CraftedRobeCount => Craft.GetBlueprintHolder(IngredientBlueprintId)?.CraftCount ?? 0;
    static bool IsRobeOnBench => Craft.CraftedBlueprints.Exists(crafted => crafted.Blueprint.GetID() == IngredientBlueprintId);

    public AdvanceCrafting_05_CraftRobes()
    {
        Hear(CraftController.Instance);
        // A robe that lies on the bench counts as begun even while the craft count is 0, so nobody
        // is led to a second one.
        if (!IsDiscovered && CraftedRobeCount == 0 && !IsRobeOnBench) LeadToFirstRobe();
        if (!IsDiscovered) ShowProgress();
        // Either is enough: a blueprint that is researched already also gets past this point.
        When(() => IsDiscovered || IsResearched, () => OnceInShop(Research));
    }

    void LeadToFirstRobe() => Lead(new Way(CraftPlaces.InPanel(CraftPlaces.Blueprint(IngredientBlueprintId), Place.On<CraftButton>()))
    {
        // The hand rests only while the bench is full and nothing on it is finished. A finished
        // piece is pointed at instead, to make room.
        Waits = () => Craft.FreeSlotCount <= 0 && !Craft.CraftedBlueprints.Exists(crafted => crafted.IsCompleted),
    });

    /// <summary>The player makes the others alone.</summary>
    [ObserverMethod]
    void OnCraftBlueprint(CraftedBlueprint crafted)
    {
        // This comes before the check of the blueprint, so whatever is crafted during this step
        // gets the basic quality, not only robes.
        crafted.CraftedItem.ForceQuality(BlueprintQualityRepository.Instance.BasicQuality);
        if (crafted.Blueprint.GetID() == IngredientBlueprintId && !IsDiscovered) StopLeading();
    }

    /// <summary>What is missing has to be fetched.</summary>
    [ObserverMethod] void OnShowMissingRequirements(List<BlueprintRecipe> missing) => StopLeading();

    [ObserverMethod]
    void OnCraftedBlueprintPickup(CraftedBlueprint crafted)
    {
        if (crafted.Blueprint.GetID() == IngredientBlueprintId) ShowProgress();
    }

    void ShowProgress()
    {
        var rows = BlueprintRepository.Instance;
        var milestone = BlueprintRepository.MilestoneFor(rows.GetByID(TargetBlueprintId)!, rows.GetByID(IngredientBlueprintId)!);
        // With 5 needed and 3 made, 2 are left; with 7 made, 0. Without a milestone needed is 0,
        // and so is what is left.
        var (made, needed) = (CraftedRobeCount, milestone?.NeededToLevel ?? 0);
        var left = Math.Max(0, needed - made).ToString(CultureInfo.InvariantCulture);
        Tutorial.ShowTutorialTaskProgressValue(
            () => LocalizationRepository.GetText(CraftRobesTaskLocalizationKey, left), made, needed, TargetBlueprintId, IngredientBlueprintId);
    }

    void Research()
    {
        var (card, button) = (CraftPlaces.Research(TargetBlueprintId), Place.On<CraftButton>());
        var scrolls = BlueprintRepository.Instance.GetByID(TargetBlueprintId)!.ResearchScrolls;
        // The confirm button stands first because it is pressed last. While the scrolls don't
        // suffice, Missing names a text, and the player is let go until there are enough.
        Lead(new Way(
        [
            Place.On<TutorialResearchConfirmButton>().Saying("TutorialClickResearchConfirm", TargetBlueprintId),
            .. CraftPlaces.InPanel(card.Saying("TutorialClickResearchItem", TargetBlueprintId), button.Saying("TutorialClickCraftButtonToResearch", TargetBlueprintId)),
        ])
        { Missing = () => CurrenciesController.Instance.CanTake(scrolls) ? null : "TutorialNeedsScroll" });
        When(() => IsResearched, () =>
        {
            StopLeading();
            When(() => Tutorial.IsQuiet, LeavePanel);
        });
    }

    void LeavePanel()
    {
        Lead(Place.On<TutorialCloseButton>());
        // A panel that can't be found counts as closed too.
        When(() => Tutorial.FindObject<CraftPanel>() is not { IsOpen: true }, GoOn<AdvanceCrafting_06_Tier2Info>);
    }
}
