namespace NSShopCustomization;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSShopCustomization.Model;
using NSShopCustomization.Save;

/// <summary>Dressing the shop: the player picks a design, tries it on, and keeps it or goes back.</summary>
public sealed class ShopCustomizationController : MonoController<ShopCustomizationController>
{
    public ShopCustomization ShopCustomization => Profile.Instance.ProfileData!.ShopCustomization;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void OpenShopCustomizationPanel() => NotifyAll("OnOpenShopCustomizationPanel");
    public void ApplyShopCustomization(ShopCustomizationModel model) => NotifyAll("OnApplyShopCustomization", model);
    public void TryBuyShopCustomization(ShopCustomizationModel model) => NotifyAll("OnTryBuyShopCustomization", model);

    public void NextCustomizationEdit() => NotifyAll("OnNextCustomizationEdit");
    public void PreviousCustomizationEdit() => NotifyAll("OnPreviousCustomizationEdit");
    public void ApplyAllCustomizationEdit() => NotifyAll("OnApplyAllCustomizationEdit");
    public void ConfirmShopCustomization() => NotifyAll("OnConfirmShopCustomization");
    public void BackCustomizationEdit() => NotifyAll("OnBackCustomizationEdit");

    public void BuyShopCustomization(ShopCustomizationModel model)
    {
        if (!CurrenciesController.Instance.TakeWithoutQuestion(model.Price)) return;
        ShopCustomization.AddShopCustomization(model);
        NotifyAll("OnBuyShopCustomization", model);
    }

    [ObserverMethod] void OnInitializeControllers() => ShopCustomization.Reinstance();
}
