namespace NSIAP;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSIAP.Model;
using NSIAP.Save;
using NSTutorial;

public sealed class IAPController : MonoController<IAPController>
{
    public IapHolder IapHolder => Profile.Instance.ProfileData!.IapHolder;
    public SubscriptionOfferHolder SubscriptionOfferHolder => Profile.Instance.ProfileData!.SubscriptionOfferHolder;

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
