namespace NSShopCustomization;

using NSCopperKettle.Repository;
using NSShopCustomization.Model;

/// <summary>The first design of each type is every player's own.</summary>
public sealed class ShopCustomizationRepository : JsonRepository<ShopCustomizationRepository, ShopCustomizationModel>
{
    protected override string JsonFile() => "ShopCustomization/ShopCustomization.json";

    public ShopCustomizationModel DefaultFloor => GetAll().First(row => row.type == ShopCustomizationModel.Floor);
    public ShopCustomizationModel DefaultWallFrame => GetAll().First(row => row.type == ShopCustomizationModel.WallFrame);
}
