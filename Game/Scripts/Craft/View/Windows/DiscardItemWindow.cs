namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;
using NSInventory;
using NSResource;
using NSResource.Save;

/// <summary>Takes pieces apart, which gives back some of what went into them.</summary>
public sealed class DiscardItemWindow : UIView
{
    [Authored] Label amountText, itemNameText, refundText;
    [Authored] QualityFrame picture;
    [Authored] Button less, more;
    CraftedItem craftedItem = null!;
    long itemAmount, amountToDiscard;

    protected override void WhenCreated() => ResourceController.Instance.Attach(this);

    public void Setup(CraftedItem item)
    {
        craftedItem = item;
        itemAmount = InventoryController.Instance.CraftedItems.Count(item);
        picture.Setup(item);
        less.Interactable = more.Interactable = itemAmount > 1;
        itemNameText.SetLocalize(item.Id);
        SetAmount(1);
        Show();
    }

    void SetAmount(long amount)
    {
        amountToDiscard = amount > itemAmount ? 1 : amount < 1 ? itemAmount : amount;
        amountText.Text = $"{amountToDiscard}";
        var refund = ResourceController.Instance.GetRefund(craftedItem, amountToDiscard);
        refundText.SetLocalize(() => refund.Count == 0
            ? LocalizationRepository.GetText("NothingComesBack")
            : LocalizationRepository.GetText(
                "ComesBack", string.Join(", ", refund.Select(part => $"{part.Value} {LocalizationRepository.GetText(part.GetID())}"))));
    }

    /// <summary>The bins fill up meanwhile: what has no room any more won't come back.</summary>
    [ObserverMethod]
    void OnResourceCountChange(ResourceInstance resource)
    {
        if (Object.Active) SetAmount(amountToDiscard);
    }

    void OnPlusTap() => SetAmount(amountToDiscard + 1);
    void OnMinusTap() => SetAmount(amountToDiscard - 1);

    void OnDiscardTap()
    {
        Hide();
        SoundController.Instance.PlaySound("GearBreaks");
        ResourceController.Instance.DiscardCraftedItem(craftedItem, amountToDiscard);
        InventoryController.Instance.TakeCraftedItems(craftedItem, amountToDiscard);
    }
}
