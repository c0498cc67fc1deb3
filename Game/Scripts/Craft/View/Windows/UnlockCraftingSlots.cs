namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>All places at the workbench are taken: sells the next one.</summary>
public sealed class UnlockCraftingSlots : PopupView
{
    [Authored] Label currentText, nextText, levelRequiredText;
    [Authored] CurrencyView goldPrice, crystalPrice;
    [Authored] SceneObject forGold, atAnyLevel, ready;

    static Save.Craft Craft => CraftController.Instance.Craft;
    /// <summary>One button is enough for it, and nobody compares it or makes room instead.</summary>
    static bool IsGift => Craft.NextCraftingSlot is { GoldCost.Value: 0, CrystalCost.Value: 0 };

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenUnlockCraftingSlots() => Open(() =>
    {
        var slot = Craft.NextCraftingSlot!;
        currentText.Text = $"{Craft.SlotCount}";
        nextText.Text = $"{Craft.SlotCount + 1}";
        ready.SetActive(!IsGift && Craft.CraftedBlueprints.Exists(crafted => crafted.IsCompleted));
        foreach (var part in (SceneObject[])[forGold, atAnyLevel]) part.SetActive(!IsGift);
        levelRequiredText.SetLocalize("FromShopLevel", $"{slot.LevelRequired}");
        goldPrice.SetupMissingColor(slot.GoldCost);
        goldPrice.Require<Button>().Interactable = PlayerLevelController.Instance.CurrentLevel >= slot.LevelRequired;
        crystalPrice.SetupMissingColor(slot.CrystalCost);
    });

    [ObserverMethod] void OnCraftingCompleted(Save.CraftedBlueprint crafted) => ready.SetActive(!IsGift);

    [ObserverMethod]
    void OnAddCraftingSlot()
    {
        if (!IsOpen) return;
        OnTapClose();
        // Whoever came from a piece's window goes on there.
        if (FindView<BlueprintInfo>() is not { IsOpen: true }) CraftController.Instance.OpenCraftPanel();
    }

    void OnTapBuyCraftingSlotGold() => CraftController.Instance.BuyCraftingSlot(Craft.NextCraftingSlot!.GoldCost);
    void OnTapBuyCraftingSlotCrystal() => CraftController.Instance.BuyCraftingSlot(Craft.NextCraftingSlot!.CrystalCost);

    void OnTapForceOpenCraftPanel()
    {
        OnTapClose();
        CraftPanel.MakeWay();
        CraftController.Instance.ForceOpenCraftPanel();
    }
}
