namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSIAP.Model;

/// <summary>What was bought, and for how many coins.</summary>
public sealed class IapHolder
{
    [Saved] int kestraGoldSpent;
    [Saved] List<string> boughtOffers = [];

    public int KestraGoldSpent => kestraGoldSpent;
    public int BoughtOffersCount => boughtOffers.Count;

    public void Record(Offer offer)
    {
        kestraGoldSpent += offer.VcoinPrice;
        boughtOffers.Add(offer.GetID());
    }
}
