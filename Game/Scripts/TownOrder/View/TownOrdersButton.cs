namespace NSTownOrder.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Leads to those who order, once the shop is known well enough.</summary>
public sealed class TownOrdersButton : View
{
    [Authored] Label reachLevelText;

    protected override void WhenCreated() => PlayerLevelController.Instance.Attach(this);
    protected override void WhenEnabled() => Refresh();

    void Refresh()
    {
        var level = TownOrderSystemRepository.Instance.TownOrderSystem.MerchantLevel;
        var isOpen = PlayerLevelController.Instance.CurrentLevel >= level;
        Require<Button>().Interactable = isOpen;
        reachLevelText.Object.SetActive(!isOpen);
        reachLevelText.SetLocalize("ReachLevel", $"{level}");
    }

    [ObserverMethod] void OnLevelUp(PlayerLevel level) => Refresh();
}
