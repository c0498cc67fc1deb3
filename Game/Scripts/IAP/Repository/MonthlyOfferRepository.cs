namespace NSIAP;

using NSCopperKettle.Repository;
using NSIAP.Model;

public sealed class MonthlyOfferRepository : JsonRepository<MonthlyOfferRepository, MonthlyOffer>
{
    protected override string JsonFile() => "Offers/MonthlyOffer.json";
}
