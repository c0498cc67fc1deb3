namespace NSIAP;

using NSCopperKettle.Repository;
using NSIAP.Model;

public sealed class OfferRepository : JsonRepository<OfferRepository, Offer>
{
    protected override string JsonFile() => "Offers/Offer.json";
}
