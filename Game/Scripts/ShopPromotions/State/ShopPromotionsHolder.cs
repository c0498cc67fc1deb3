namespace NSShopPromotions.Save;

using NSIAP;
using NSIAP.Model;
using NSReward.Model;
using NSShopPromotions.Model;

/// <summary>Which promotions the player wants to see today.</summary>
public sealed class ShopPromotionsHolder
{
    [Saved] List<string> excludedPromotionsForDay = [];

    static IAPController Store => IAPController.Instance;
    static IEnumerable<Offer> OffersOf(ShopPromotionsModel promotion) => promotion.OfferIds.Select(OfferRepository.Instance.GetByID).OfType<Offer>();

    public List<ShopPromotionsModel> GetAllActiveShopPromotions() => [.. ShopPromotionsRepository.Instance.GetAll(IsPromotionValid)];

    public bool IsPromotionValid(ShopPromotionsModel promotion) =>
        promotion.Active && !IsShopPromotionExcluded(promotion.GetID()) && !IsPromotionBought(promotion) && HasActiveOffers(promotion);

    public bool IsPromotionBought(ShopPromotionsModel promotion) => OffersOf(promotion).Count(IsBought) == promotion.OfferIds.Count;

    /// <summary>A pass that has run out can be bought again.</summary>
    static bool IsBought(Offer offer) => Store.IapHolder.IsOfferBought(offer.GetID())
        && (offer.Rewards.FirstOrDefault() is not SubscriptionReward || Store.SubscriptionOfferHolder.IsSubscribed);

    public bool HasActiveOffers(ShopPromotionsModel promotion)
    {
        var conditional = OffersOf(promotion).Where(Store.PrerequisiteOfferHolder.IsOfferPrerequisit).ToList();
        return conditional.Count == 0 || conditional.Exists(Store.PrerequisiteOfferHolder.IsPrerequisitOfferActive);
    }

    public void DontShowPromotion(string id)
    {
        if (!excludedPromotionsForDay.Remove(id)) excludedPromotionsForDay.Add(id);
    }

    public bool IsShopPromotionExcluded(string id) => excludedPromotionsForDay.Contains(id);
    public void OnNewDayStarted() => excludedPromotionsForDay.Clear();
}
