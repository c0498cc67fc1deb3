namespace NSIAP;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSIAP.Model;

public sealed class OfferRepository : JsonRepository<OfferRepository, Offer>
{
    protected override string JsonFile() => "Offers/Offer.json";
}
