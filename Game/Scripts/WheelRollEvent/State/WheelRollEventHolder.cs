namespace NSWheelRollEvent.Save;

using NSCopperKettle.Model;
using NSWheelRollEvent.Model;

public sealed class WheelRollEventHolder
{
    [Saved] WheelRollEventInstance? wheelRollEventInstance;
    /// <summary>What each shelf of the quay offers; -1 before it was drawn.</summary>
    [Saved] List<int> shopOfferIndex = [-1, -1, -1, -1, -1, -1];

    public WheelRollEventInstance? WheelRollEventInstance => wheelRollEventInstance is { } running && running.GetID().Length > 0 ? running : null;
    public List<int> ShopOfferIndexes => shopOfferIndex;
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance() { }
    public int GetShopOfferIndexAt(int category) => shopOfferIndex[category];
    public void SetShopOfferIndex(int category, int offerIndex) => shopOfferIndex[category] = offerIndex;
    public void BuyOffer(WheelRollEventShopOffer offer) => WheelRollEventInstance?.AddBoughtShopOffer(offer);
    public void WheelRollEventFinish() => wheelRollEventInstance = null;
}
