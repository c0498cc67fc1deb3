namespace NSShopCustomization;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSShopCustomization.Model;

public sealed class ShopCustomizationRepository : JsonRepository<ShopCustomizationRepository, ShopCustomizationModel>
{
    protected override string JsonFile() => "ShopCustomization/ShopCustomization.json";
}
