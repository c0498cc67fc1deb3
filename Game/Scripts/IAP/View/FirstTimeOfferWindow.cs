namespace NSIAP.View;

using NSCopperKettle.Base;

/// <summary>A present for whoever has bought something.</summary>
public sealed class FirstTimeOfferWindow : UIView
{
    [Authored] Label infoText, lockedText;
    [Authored] SceneObject claimButton, locked;
    [Authored] RewardLine rewards;
    int told;

    static IAPController Store => IAPController.Instance;

    public override void Show()
    {
        base.Show();
        var offer = OfferRepository.Instance.GetByID(IapSystemRepository.Instance.IapSystem.FirstTimeOfferId)!;
        rewards.Setup(offer.Rewards);
        infoText.SetLocalize("ThankYouInfo", offer.LocalizedPrice);
        lockedText.SetLocalize("ThankYouLocked", offer.LocalizedPrice);
        Refresh();
    }

    void Refresh()
    {
        told = Notifier.Told;
        claimButton.SetActive(Store.IapHolder.IsFirstTimeOfferReady);
        locked.SetActive(!Store.IapHolder.IsFirstTimeOfferReady && !Store.IapHolder.IsFirstTimeOfferBought);
    }

    protected override void EachFrame()
    {
        if (told != Notifier.Told) Refresh();
    }

    void OnTapClaim()
    {
        SoundController.Instance.PlaySound("GiftGiven");
        Store.GetFirstTimeOffer();
    }
}
