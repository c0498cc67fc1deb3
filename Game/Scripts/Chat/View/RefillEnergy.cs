namespace NSChat.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>Letters come by themselves; crystals bring all of them at once.</summary>
public sealed class RefillEnergy : UIView
{
    [Authored] Label energyText, fullRecoverText, fillText;
    [Authored] SceneObject wait;
    [Authored] CurrencyView crystalPriceView;
    Crystal crystalPrice = Crystal.ValueOf(0);

    protected override void WhenCreated() => ChatController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    /// <summary>A letter that comes meanwhile isn't for sale any more.</summary>
    [ObserverMethod]
    void OnChatEnergyUpdated(int energy)
    {
        if (Object.Active) Refresh();
    }

    void Refresh()
    {
        var system = ChatSystemRepository.Instance.ChatSystem;
        var missing = Math.Max(0, system.MaxChatEnergy - ChatController.Instance.ChatHolder.Energy);
        if (missing == 0) energyText.SetLocalize("ChatFull");
        else energyText.SetLocalize(() => LocalizationRepository.GetText("tapevent_energy_buy1", $"{missing} {ChatController.Letters(missing)}"));
        fullRecoverText.SetLocalizeStaticTime(TimeSpan.FromSeconds(missing * system.EnergyPerSeconds));
        crystalPrice = Crystal.ValueOf(missing * system.EnergyCrystalPrice.Value);
        crystalPriceView.SetupMissingColor(crystalPrice);
        crystalPriceView.Object.SetActive(missing > 0);
        wait.SetActive(missing > 0);
        fillText.SetLocalize(missing > 0 ? "ChatFill" : "GotIt");
    }

    [ObserverMethod] void OnRefillChatEnergy() => Hide();

    void OnTapRefill()
    {
        if (crystalPrice.Value == 0) Hide();
        else ChatController.Instance.RefillEnergy(crystalPrice);
    }
}
