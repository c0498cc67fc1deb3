/*
 * Ties the three windows of the catalogue to their tabs and opens and closes on notices. The
 * inventory controller's notices open it and choose a tab; those of the map object controller
 * close it when a piece is bought or restored.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSMapObject;
using NSMapObject.Save;

/// <summary>The catalogue. It makes room as soon as a piece looks for its place.</summary>
public sealed class FurniturePanel : PanelView
{
    [Authored] TabBar tabs;
    [Authored] OnOffButton racksTab, binsTab, decorationsTab;
    [Authored] RacksWindow racksWindow;
    [Authored] ResourceBinsWindow resourceBinsWindow;
    [Authored] DecorationWindow decorationWindow;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        tabs.Add(racksTab, racksWindow);
        tabs.Add(binsTab, resourceBinsWindow);
        tabs.Add(decorationsTab, decorationWindow);
        InventoryController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenFurniturePanel()
    {
        Open();
        tabs.Open();
    }

    /// <summary>
    /// Doesn't open the panel: OnOpenFurniturePanel has to come before it.
    /// </summary>
    [ObserverMethod] void OnOpenResourceBinsWindow() => tabs.Open(binsTab);
    [ObserverMethod] void OnTryRestoreMapObject(MapObjectInstance instance) => Close();
    [ObserverMethod] void OnTryBuyMapObject(MapObjectInstance instance, Currency price) => Close();
}
