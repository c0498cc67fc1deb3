namespace NSIAP;

using NSCopperKettle.Repository;
using NSIAP.Model;

public sealed class PrerequisiteOfferRepository : JsonRepository<PrerequisiteOfferRepository, PrerequisiteOffer>
{
    protected override string JsonFile() => "Offers/PrerequisiteOffer.json";
}
