namespace NSShopCustomization.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class ShopCustomizationModel : Model
{
    public string id = "", type = "";
    public int merchantLevel, goldCost, crystalCost;
    public override string GetID() => id;
}
