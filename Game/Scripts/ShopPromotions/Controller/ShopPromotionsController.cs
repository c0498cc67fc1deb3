namespace NSShopPromotions;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSShopPromotions.Model;
using NSShopPromotions.Save;

public sealed class ShopPromotionsController : MonoController<ShopPromotionsController>
{
    public ShopPromotionsHolder ShopPromotionsHolder => Profile.Instance.ProfileData!.ShopPromotionsHolder;

    public void ShowPromotions() { }
    public void ShowPromotionsAfterDelay() { }
    public void PromotionsFinished() => NotifyAll("OnStartupPromotionsFinished");
    public void OpenShopPromotion(ShopPromotionsModel promotion) { }
}
