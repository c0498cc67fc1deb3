namespace NSQuest.View;

using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;
using NSIAP;
using NSQuest.Save;

/// <summary>Mends one broken piece: for gold when the player is a patron, for crystals, or with a whetstone.</summary>
public sealed class ItemRepairWindow : UIView
{
    [Authored] CurrencyView goldPrice, crystalPrice;
    [Authored] Button repairConsumableButton;
    [Authored] Label repairConsumablePriceText, itemName, tierText, qualityText, heroName, heldText;
    [Authored] QualityFrame repairItem;
    [Authored] Image heroIcon;
    QuestHero questHero = null!;
    KeyCraftedItemPair slotCraftedItem = null!;

    public void Setup(QuestHero hero, KeyCraftedItemPair broken)
    {
        Show();
        (questHero, slotCraftedItem) = (hero, broken);
        var item = broken.Value;
        repairItem.Setup(item.Id, item.Quality);
        itemName.SetLocalize(item.Id);
        tierText.SetLocalize("TierOf", $"{item.Blueprint.Tier}");
        qualityText.SetLocalize(item.Quality);
        heroIcon.LoadSprite(hero.GetID());
        heroName.SetLocalize(hero.GetID());
        goldPrice.SetupMissingColor(item.RepairGoldPrice);
        crystalPrice.SetupMissingColor(item.RepairCrystalPrice);
        ShowHeld();
    }

    public void ShowHeld()
    {
        var held = HeldConsumables.Count<RepairItem>();
        heldText.SetLocalize("RepairHeld", $"{held}");
        repairConsumableButton.Interactable = held > 0;
        repairConsumablePriceText.Color = held > 0 ? Theme.Current.Colour("ink") : ColorRepository.Of("MissingCurrency");
    }

    void OnTapRepair() => QuestController.Instance.RepairItem(questHero, slotCraftedItem);

    void OnTapRepairCrystal()
    {
        if (CurrenciesController.Instance.CanTake(slotCraftedItem.Value.RepairCrystalPrice)) QuestController.Instance.RepairItemCrystal(questHero, slotCraftedItem);
        else IAPController.Instance.OpenCrystalOfferWindow(true);
    }

    void OnTapRepairConsumable()
    {
        if (HeldConsumables.Count<RepairItem>() == 0) return;
        HeldConsumables.Take<RepairItem>();
        QuestController.Instance.RepairHerosItem(questHero, slotCraftedItem);
    }
}
