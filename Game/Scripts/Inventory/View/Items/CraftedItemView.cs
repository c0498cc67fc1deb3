/*
 * Shows one stack of goods with its value, quality and lock, and passes taps on to the inventory
 * controller. Setup must come before anything else, since the other methods read the stack it
 * keeps. The lock isn't kept here but read from the store, at Setup and again at every notice
 * about locks.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSCraft.Save;

/// <summary>A card for goods in store.</summary>
public sealed class CraftedItemView : UIView
{
    [Authored] Label tierText, nameText, goldValueText, itemCountText;
    [Authored] SceneObject lockButton, unlockButton;
    [Authored] CurrencyView energyPrice;
    [Authored] QualityFrame craftedItemQualityView;
    CraftedItemStack stack = null!;
    Action? onTapAction;

    protected override void WhenCreated() => InventoryController.Instance.Attach(this);

    public void Setup(CraftedItemStack stack, Action? onTap)
    {
        Show();
        (this.stack, onTapAction) = (stack, onTap);
        var item = stack.Item;
        nameText.SetLocalize(item.Id);
        tierText.SetLocalize("TierOf", $"{item.Blueprint.Tier}");
        goldValueText.Text = item.Gold.StringValue;
        itemCountText.Text = $"x{stack.Amount}";
        craftedItemQualityView.Setup(item.Id, item.Quality);
        // Hidden at each Setup, so SetupEnergyPrice has to be called after it.
        energyPrice.Hide();
        ShowLock();
    }

    /// <summary>What it costs to offer this to a customer.</summary>
    public void SetupEnergyPrice(Energy price)
    {
        energyPrice.SetupMissingColor(price);
        // Replaces the amount with one that reads as a cost: 5 becomes -5.
        energyPrice.AmountText.Text = $"-{price.StringValue}";
    }

    void ShowLock()
    {
        var isLocked = InventoryController.Instance.CraftedItems.IsCraftedItemLocked(stack.Item.GetID());
        lockButton.SetActive(!isLocked);
        unlockButton.SetActive(isLocked);
    }

    /// <summary>Where there is nothing to choose, the card tells about its goods.</summary>
    void OnTap() => (onTapAction ?? OnTapInfo)();
    /// <summary>
    /// Changes no button itself; they follow when the controller's notice comes back.
    /// </summary>
    void OnTapLockItem() => InventoryController.Instance.LockCraftedItem(stack.Item);
    void OnTapUnlockItem() => InventoryController.Instance.UnlockCraftedItem(stack.Item);
    void OnTapInfo() => InventoryController.Instance.ShowBlueprintInfoPanel(stack.Item);

    /// <summary>
    /// The item isn't compared: whichever was locked, the card looks up its own, which gives the
    /// right answer for several cards of the same id too.
    /// </summary>
    [ObserverMethod] void OnLockCraftedItem(CraftedItem item) => ShowLock();
    [ObserverMethod] void OnUnlockCraftedItem(CraftedItem item) => ShowLock();
}
