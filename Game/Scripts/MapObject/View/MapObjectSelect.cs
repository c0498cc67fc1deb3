/*
 * Fills and opens the panel when a piece is selected, and keeps that piece for the buttons. The
 * edit button hands it to the edit window and closes the panel; the inside button opens whatever
 * the piece holds.
 */
namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>What can be done with the chosen piece.</summary>
public sealed class MapObjectSelect : PanelView
{
    [Authored] SceneObject inside;
    [Authored] MapObjectHeading heading;
    [Authored] MapObjectUpgradeButton upgrade;
    [Authored] Image insideImage;
    [Authored] Label insideText;
    MapObjectInstance? mapObjectInstance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        MapObjectController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnSelectMapObject(MapObjectInstance instance)
    {
        mapObjectInstance = instance;
        heading.Setup(instance);
        upgrade.Setup(instance);
        inside.SetActive(instance.Inside != null);
        // The inside block is visible just for pieces that have an Inside, and OnTapInside relies
        // on that when it opens it without asking again.
        if (instance.Inside is { } shown)
        {
            insideImage.LoadSprite(shown.SpriteId);
            insideText.SetLocalize(shown.TextKey);
        }
        Open();
    }

    void OnTapInside() => mapObjectInstance!.Inside!.Open();

    void OnTapEdit()
    {
        MapObjectController.Instance.OpenEditWindow(mapObjectInstance!);
        Close();
    }
}
