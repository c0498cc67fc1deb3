namespace NSShopPromotions.Save;

using NSShopPromotions.Model;

public sealed class ShopPromotionsHolder
{
    [Saved] List<string> excludedPromotionsForDay = [];

    public List<ShopPromotionsModel> GetAllActiveShopPromotions() => [];
    public bool IsPromotionValid(ShopPromotionsModel promotion) => false;
    public bool IsPromotionBought(ShopPromotionsModel promotion) => false;
    public bool HasActiveOffers(ShopPromotionsModel promotion) => false;
    public void DontShowPromotion(string id) { }
    public bool IsShopPromotionExcluded(string id) => excludedPromotionsForDay.Contains(id);
    public void OnNewDayStarted() { }
}
