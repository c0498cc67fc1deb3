namespace NSShopPromotions;

using NSCopperKettle.Repository;
using NSShopPromotions.Model;

public sealed class ShopPromotionsRepository : JsonRepository<ShopPromotionsRepository, ShopPromotionsModel>
{
    protected override string JsonFile() => "ShopPromotions/ShopPromotions.json";
}
