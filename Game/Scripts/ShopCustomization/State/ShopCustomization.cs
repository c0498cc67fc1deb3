namespace NSShopCustomization.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSShopCustomization.Model;

/// <summary>The floor and wall designs the player owns.</summary>
public sealed class ShopCustomization
{
    [Saved] List<string> customizations = [];

    public void AddShopCustomization(ShopCustomizationModel model) => customizations.AddUnique(model.GetID());
}
