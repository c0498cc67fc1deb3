namespace NSSeasonPass.Model;

using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;

/// <summary>A month's pass: tokens lift its levels, each level pays on three tracks.</summary>
public sealed class SeasonPass : StartEndDateModel
{
    public long levelPrice;
    public string tokenId = "";
    [Refers<Offer>] public string premiumOfferId = "";
    [SpriteId] public string backgroundImage = "";
    public SeasonPassLevel[] levels = [];

    public Offer PremiumOffer => OfferRepository.Instance.GetByID(premiumOfferId)!;
}
