namespace NSChainOffer;

using NSCopperKettle.Base;

public sealed class ChainOfferController : MonoController<ChainOfferController>
{
    public void BuyStepWithOffer(string offerId) => Log.Error(
        $"[ChainOffer] Purchase of offer '{offerId}' claimed but no chain offer step uses it. Player may have lost their purchase.");
}
