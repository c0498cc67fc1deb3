namespace NSShopPromotions.Save;

public sealed class ShopPromotionsHolder;
