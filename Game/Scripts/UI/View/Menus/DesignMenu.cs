namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSExpansion;
using NSInventory;
using NSMapObject;
using NSMapObject.Save;
using NSShopCustomization;
using NSShopCustomization.Model;

/// <summary>In place of the bottom menu while the shop is being arranged.</summary>
public sealed class DesignMenu : UIView
{
    [Authored] SceneObject content, expandButton;

    protected override void WhenCreated()
    {
        UIController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
        ShopCustomizationController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenDesignMenu()
    {
        content.SetActive(true);
        expandButton.SetActive(ExpansionController.Instance.IsNextForSale);
    }

    [ObserverMethod] void OnMoveMapObject(MapObjectInstance mapObjectInstance) => content.SetActive(false);
    [ObserverMethod] void OnSelectAndMoveMapObject(MapObjectInstance mapObjectInstance) => content.SetActive(false);
    [ObserverMethod] void OnApplyShopCustomization(ShopCustomizationModel model) => content.SetActive(false);
    [ObserverMethod] void OnTryBuyShopCustomization(ShopCustomizationModel model) => content.SetActive(false);
    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);

    void OnTapDone() => UIController.Instance.ShowMainScreen();
    void OnTapOpenExpansionPanel() => OpenSoon.Try(ExpansionController.Instance.ShowExpansionPanel);
    void OnTapFurniture() => OpenSoon.Try(InventoryController.Instance.OpenFurniturePanel);
    void OnTapCustomize() => OpenSoon.Try(ShopCustomizationController.Instance.OpenShopCustomizationPanel);
}
