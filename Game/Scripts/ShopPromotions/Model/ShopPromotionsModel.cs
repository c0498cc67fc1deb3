namespace NSShopPromotions.Model;

using NSCopperKettle.Model;
using NSIAP.Model;
using NSLocalization.Model;

/// <summary>A picture that leads to a page of the store.</summary>
public sealed class ShopPromotionsModel : StartEndDateModel
{
    [PictureFile] public string imageUrl = "";
    /// <summary>The operation that opens the page.</summary>
    public string shopCategory = "";
    [Refers<Offer>] public string[] offerIds = [];
    public LocalizedLabel[] localizations = [];

    public string ImageUrl => imageUrl;
    public string ShopCategory => shopCategory;
    public List<string> OfferIds => [.. offerIds];
    public List<LocalizedLabel> Localizations => [.. localizations];
}
