namespace NSIAP;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSIAP.Model;
using NSIAP.Save;
using NSServer;
using NSTutorial;

public sealed class IAPController : MonoController<IAPController>
{
    public IapHolder IapHolder => Profile.Instance.ProfileData!.IapHolder;
    public SubscriptionOfferHolder SubscriptionOfferHolder => Profile.Instance.ProfileData!.SubscriptionOfferHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    /// <summary>What costs nothing is granted at once; all else goes through the platform.</summary>
    public void StartBuyOffer(Offer offer)
    {
        if (offer.price == 0) BuyOffer(offer);
        else Server.Instance.StartBuyOffer(offer);
    }

    /// <summary>Makes good what was paid for but never arrived.</summary>
    public void CheckUnclaimedPurchase() => Server.Instance.GetUnclaimedPurchase();

    [ObserverMethod]
    void OnGameStarted()
    {
        if (TutorialController.Instance.TutorialHolder.Finished) CheckUnclaimedPurchase();
        else TutorialController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnFinishTutorial()
    {
        TutorialController.Instance.Detach(this);
        CheckUnclaimedPurchase();
    }

    /// <summary>Grants what was paid for.</summary>
    public void BuyOffer(Offer offer)
    {
        foreach (var reward in offer.Rewards) Guard.Run(this, "reward", reward.Claim);
        IapHolder.Record(offer);
        NotifyBuyOffer(offer);
    }

    public void NotifyBuyOffer(Offer offer) => NotifyAll("OnBuyOffer", offer);

    public void OpenCrystalOfferWindow(bool returnToCallerOnClose)
    {
        if (TutorialController.Instance.TutorialHolder.Finished) NotifyAll("OnOpenCrystalOfferWindow");
    }

    public void OpenStorePanel() => NotifyAll("OnOpenStorePanel");
}
