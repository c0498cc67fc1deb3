namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft.Save;

/// <summary>A milestone is reached. One that reveals a blueprint is told of by that blueprint.</summary>
public sealed class BlueprintLevelUp : PopupView
{
    [Authored] Image itemIcon, craftingUpgradeIcon;
    [Authored] Label levelUpNameText, amountText, infoText;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    [ObserverMethod]
    void OnCraftingUpgradeLevelUp(CraftingUpgrade? upgrade, BlueprintHolder holder)
    {
        if (upgrade is null or DiscoverBlueprint) return;
        Open(() =>
        {
            itemIcon.LoadSprite(holder.GetID());
            craftingUpgradeIcon.LoadSprite(upgrade.SpriteId);
            levelUpNameText.SetLocalize(upgrade.TextId);
            amountText.Text = upgrade.AmountText;
            infoText.SetLocalize(() => LocalizationRepository.GetText("MilestoneInfo", LocalizationRepository.GetText(holder.GetID())));
            SoundController.Instance.PlaySound("UpgradeFinished");
        });
    }
}
