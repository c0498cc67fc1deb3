namespace NSTutorial.Model;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;
using NSTutorial.View;

/// <summary>Whoever has made a few things gets a second place at the workbench.</summary>
public sealed class BuyCraftingSlotGuide : TutorialStep
{
    const int TriggerQueuedItemCount = 3;

    static Craft Craft => CraftController.Instance.Craft;

    /// <summary>The one guided press buys the place: nobody asks again.</summary>
    public static bool IsGuidingSlotPurchase { get; set; }

    public BuyCraftingSlotGuide()
    {
        IsGuidingSlotPurchase = false;
        Hear(CraftController.Instance);
        if (Tutorial.TutorialHolder.IsFinished || Craft.IsMaxSlotsCount) Complete();
        else When(() => ShouldTrigger, () => OnceInShop(Begin));
    }

    static int TotalQueuedItemCount => Craft.Blueprints.Sum(blueprint => blueprint.CraftCount) + Craft.CraftedBlueprints.Count;
    static bool ShouldTrigger => !Tutorial.TutorialHolder.IsFinished && TotalQueuedItemCount >= TriggerQueuedItemCount
        && Craft.NextCraftingSlot is { } next && CurrenciesController.Instance.CanTake(next.CrystalCost);

    int slotsBefore;

    void Begin()
    {
        (IsGuidingSlotPurchase, slotsBefore) = (true, Craft.SlotCount);
        Lead(Place.On<TutorialBuyCraftingSlotCrystalButton>(), Place.On<CraftButton>());
    }

    /// <summary>This time the craft button leads to the new place.</summary>
    [ObserverMethod]
    void OnOpenCraftPanel()
    {
        if (!IsGuidingSlotPurchase || Craft.SlotCount > slotsBefore) return;
        CraftController.Instance.CloseCraftPanel();
        CraftController.Instance.OpenUnlockCraftingSlots();
    }

    [ObserverMethod]
    void OnAddCraftingSlot()
    {
        IsGuidingSlotPurchase = false;
        Complete();
    }
}
