namespace NSChainOffer;

using NSChainOffer.Model;
using NSCopperKettle.Repository;

public sealed class ChainOfferRepository : JsonRepository<ChainOfferRepository, ChainOfferModel>
{
    protected override string JsonFile() => "Offers/ChainOffer.json";

    /// <summary>The one that ends first stands first.</summary>
    public List<ChainOfferModel> GetActiveChainOffers => [.. GetAll(chain => chain.Active).OrderBy(chain => chain.EndDate)];
}
