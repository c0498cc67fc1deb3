namespace NSMapObject.View;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSInventory;
using NSMapObject.Save;
using NSRack;
using NSRack.Save;
using NSResourceBin.Save;
using NSTrunk.Save;

/// <summary>What can be done with the chosen piece.</summary>
public sealed class MapObjectSelect : UIView
{
    [Authored] SceneObject content, buildingButton, rackContentButton, storageButton;
    [Authored] MapObjectHeading heading;
    [Authored] MapObjectUpgradeButton upgrade;
    [Authored] Image buildingImage;
    [Authored] Label buildingText;
    MapObjectInstance? mapObjectInstance;

    protected override void WhenCreated()
    {
        UIController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnSelectMapObject(MapObjectInstance instance)
    {
        mapObjectInstance = instance;
        heading.Setup(instance);
        upgrade.Setup(instance);
        rackContentButton.SetActive(instance is RackInstance);
        storageButton.SetActive(instance is TrunkInstance);
        buildingButton.SetActive(instance is ResourceBinInstance);
        if (instance is ResourceBinInstance bin)
        {
            var building = bin.ResourceBin.GetLevel(0).RequiredBuildingLevel.GetID();
            buildingImage.LoadSprite(building);
            buildingText.SetLocalize(building);
        }
        content.SetActive(true);
    }

    void OnTapClose() => UIController.Instance.ShowMainScreen();
    void OnTapRackContent() => OpenSoon.Try(() => RackController.Instance.OpenRackContentWindow((RackInstance)mapObjectInstance!));
    void OnTapStorage() => OpenSoon.Try(InventoryController.Instance.OpenInventoryPanel);

    void OnTapEdit()
    {
        MapObjectController.Instance.OpenEditWindow(mapObjectInstance!);
        content.SetActive(false);
    }

    void OnTapBuilding()
    {
        UIController.Instance.ShowMainScreen();
        OpenSoon.Try(BuildingController.Instance.OpenBuildingsPanel);
    }

    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);
}
