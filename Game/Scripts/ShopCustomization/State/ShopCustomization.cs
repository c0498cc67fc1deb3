namespace NSShopCustomization.Save;

using NSShopCustomization.Model;

/// <summary>The floor and wall designs the player owns.</summary>
public sealed class ShopCustomization
{
    [Saved] List<string> customizations = [];

    public List<string> Customizations => [.. customizations];

    public void AddShopCustomization(ShopCustomizationModel model) => customizations.AddUnique(model.GetID());

    public void Reinstance()
    {
        AddShopCustomization(ShopCustomizationRepository.Instance.DefaultFloor);
        AddShopCustomization(ShopCustomizationRepository.Instance.DefaultWallFrame);
    }
}
