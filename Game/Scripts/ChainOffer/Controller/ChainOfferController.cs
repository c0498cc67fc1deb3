namespace NSChainOffer;

using NSChainOffer.Model;
using NSChainOffer.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSReward.Model;

public sealed class ChainOfferController : MonoController<ChainOfferController>
{
    public ChainOfferHolder ChainOfferHolder => Profile.Instance.ProfileData!.ChainOfferHolder;

    public void BuyStepWithOffer(string offerId) => Log.Error(
        $"[ChainOffer] Purchase of offer '{offerId}' claimed but no chain offer step uses it. Player may have lost their purchase.");

    public List<ChainOfferModel> GetChainOffersToShow() => [];
    public List<ChainOfferModel> GetChainOffersToPopUp() => [];
    public void OpenChainOfferPanel() { }
    public void ShowChainOffer(ChainOfferModel model, Action? onClosed) => NotifyAll("OnOpenChainOfferPanel", model, onClosed);
    public void ClaimFreeStep(ChainOfferModel model, int stepIndex) { }
    public void BuyStep(ChainOfferModel model, int stepIndex) { }
    public void FinalizeChain(ChainOfferModel model) { }
    public void GrantRewardsSilently(List<Reward> rewards) { }
    public void ChainOffersChanged() => NotifyAll("OnChainOffersChanged");
}
