namespace NSShopCustomization;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSShopCustomization.Save;

public sealed class ShopCustomizationController : MonoController<ShopCustomizationController>
{
    public ShopCustomization ShopCustomization => Profile.Instance.ProfileData!.ShopCustomization;
    public void OpenShopCustomizationPanel() => NotifyAll("OnOpenShopCustomizationPanel");
}
