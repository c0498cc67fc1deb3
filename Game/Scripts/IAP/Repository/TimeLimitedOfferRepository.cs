namespace NSIAP;

using NSCopperKettle.Repository;
using NSIAP.Model;

public sealed class TimeLimitedOfferRepository : JsonRepository<TimeLimitedOfferRepository, TimeLimitedOffer>
{
    protected override string JsonFile() => "Offers/TimeLimitedOffer.json";
}
