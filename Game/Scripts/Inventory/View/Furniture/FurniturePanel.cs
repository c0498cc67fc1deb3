namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSMapObject;
using NSMapObject.Save;

/// <summary>The catalogue. It opens on the tab that was open last, and makes room as soon as a piece looks for its place.</summary>
public sealed class FurniturePanel : UIView
{
    [Authored] SceneObject content;
    [Authored] TabBar tabs;
    [Authored] OnOffButton racksTab, binsTab, decorationsTab;
    [Authored] RacksWindow racksWindow;
    [Authored] ResourceBinsWindow resourceBinsWindow;
    [Authored] DecorationWindow decorationWindow;
    Action openAction = null!;

    protected override void WhenCreated()
    {
        openAction = OnTapRacks;
        racksTab.SetupTapAction(OnTapRacks);
        binsTab.SetupTapAction(OnTapBins);
        decorationsTab.SetupTapAction(OnTapDecorations);
        InventoryController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    void OnTapRacks() => Open(OnTapRacks, racksTab, racksWindow);
    void OnTapBins() => Open(OnTapBins, binsTab, resourceBinsWindow);
    void OnTapDecorations() => Open(OnTapDecorations, decorationsTab, decorationWindow);

    void Open(Action again, OnOffButton tab, UIView window)
    {
        openAction = again;
        foreach (UIView other in (UIView[])[racksWindow, resourceBinsWindow, decorationWindow]) other.Hide();
        tabs.Select(tab);
        window.Show();
    }

    [ObserverMethod]
    void OnOpenFurniturePanel()
    {
        content.SetActive(true);
        openAction();
    }

    [ObserverMethod] void OnOpenResourceBinsWindow() => OnTapBins();
    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);
    [ObserverMethod] void OnTryRestoreMapObject(MapObjectInstance instance) => content.SetActive(false);
    [ObserverMethod] void OnTryBuyMapObject(MapObjectInstance instance, Currency price) => content.SetActive(false);

    void OnTapClose() => UIController.Instance.ShowMainScreen();
}
