namespace NSIAP;

using NSCopperKettle.Repository;
using NSIAP.Model;

public sealed class CollectionOffersRepository : JsonRepository<CollectionOffersRepository, CollectionOffers>
{
    protected override string JsonFile() => "Offers/CollectionOffers.json";
}
