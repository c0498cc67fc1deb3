namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>What can be done with the chosen piece.</summary>
public sealed class MapObjectSelect : UIView
{
    [Authored] SceneObject content, inside;
    [Authored] MapObjectHeading heading;
    [Authored] MapObjectUpgradeButton upgrade;
    [Authored] Image insideImage;
    [Authored] Label insideText;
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
        inside.SetActive(instance.Inside != null);
        if (instance.Inside is { } shown)
        {
            insideImage.LoadSprite(shown.SpriteId);
            insideText.SetLocalize(shown.TextKey);
        }
        content.SetActive(true);
    }

    void OnTapClose() => UIController.Instance.ShowMainScreen();
    void OnTapInside() => mapObjectInstance!.Inside!.Open();

    void OnTapEdit()
    {
        MapObjectController.Instance.OpenEditWindow(mapObjectInstance!);
        content.SetActive(false);
    }

    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);
}
