namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSExpansion;
using NSInventory;
using NSMapObject;
using NSMapObject.Save;
using NSShopCustomization;
using NSShopCustomization.Model;

/// <summary>In place of the bottom menu while the shop is being arranged.</summary>
public sealed class DesignMenu : PanelView
{
    [Authored] SceneObject expandButton;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ExpansionController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
        ShopCustomizationController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenDesignMenu()
    {
        Open();
        ShowExpandButton();
    }

    void ShowExpandButton() => expandButton.SetActive(ExpansionController.Instance.IsNextForSale);

    [ObserverMethod] void OnClaimExpansion() => ShowExpandButton();
    [ObserverMethod] void OnMoveMapObject(MapObjectInstance mapObjectInstance) => MakeRoom();
    [ObserverMethod] void OnSelectAndMoveMapObject(MapObjectInstance mapObjectInstance) => MakeRoom();
    [ObserverMethod] void OnApplyShopCustomization(ShopCustomizationModel model) => MakeRoom();
    [ObserverMethod] void OnTryBuyShopCustomization(ShopCustomizationModel model) => MakeRoom();

    /// <summary>Something is tried in the shop: nothing lies over it, the plot that is for sale included.</summary>
    void MakeRoom()
    {
        Close();
        ExpansionController.Instance.CloseExpansionPanel();
    }

    void OnTapOpenExpansionPanel() => OpenSoon.Try(ExpansionController.Instance.ShowExpansionPanel);
    void OnTapFurniture() => OpenSoon.Try(InventoryController.Instance.OpenFurniturePanel);
    void OnTapCustomize() => OpenSoon.Try(ShopCustomizationController.Instance.OpenShopCustomizationPanel);
}
