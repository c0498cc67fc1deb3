namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;

/// <summary>A milestone is reached. A blueprint that it reveals is shown beside the scroll that it pays.</summary>
public sealed class BlueprintLevelUp : PopupView
{
    [Authored] Image itemIcon, craftingUpgradeIcon;
    [Authored] Label levelUpNameText, amountText, infoText;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    [ObserverMethod]
    void OnCraftingUpgradeLevelUp(CraftingUpgrade? upgrade, BlueprintHolder holder)
    {
        if (upgrade is DiscoverBlueprint found)
        {
            // Who has learned it already is told so by a notice of its own.
            if (CraftController.Instance.Craft.DiscoveredBlueprints.Contains(found.BlueprintId))
                FindView<ItemsReceived>()?.Accompany?.Invoke(found.BlueprintId);
            return;
        }
        if (upgrade == null) return;
        Open(() =>
        {
            itemIcon.LoadSprite(holder.GetID());
            craftingUpgradeIcon.LoadSprite(upgrade.SpriteId);
            levelUpNameText.SetLocalize(() => upgrade.Name);
            amountText.Text = upgrade.AmountText;
            infoText.SetLocalize(() => LocalizationRepository.GetText("MilestoneInfo", LocalizationRepository.GetText(holder.GetID())));
            SoundController.Instance.PlaySound("UpgradeFinished");
        });
    }
}
