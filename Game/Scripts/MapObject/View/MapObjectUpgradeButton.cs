/*
 * Shows whether a piece can be upgraded and opens the window that fits its state. Setup reads the
 * upgrade holder once and hears no messages, so it must be called again to show a change. Pieces
 * without levels hide the button.
 */
namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>Leads to the upgrade window; quiet while the piece is being upgraded and when it is as good as it gets.</summary>
public sealed class MapObjectUpgradeButton : View
{
    [Authored, Optional] SceneObject? ground;
    [Authored] Image picture;
    [Authored] Label caption;
    MapObjectLevelInstance? instance;

    public void Setup(MapObjectInstance mapObject)
    {
        instance = mapObject as MapObjectLevelInstance;
        Object.SetActive(instance != null);
        if (instance == null) return;
        var holder = MapObjectController.Instance.MapObjectUpgradeHolder;
        var possible = !instance.IsMaxLevel && !holder.IsUpgrading(instance.GetID()) && !holder.IsUpgradeReady(instance.GetID());
        Require<Button>().Interactable = possible;
        ground?.SetActive(possible);
        picture.Color = Color.White.WithAlpha(possible ? 1 : 0.35f);
        // A quiet button has a soft caption whatever it stands on; otherwise the colour depends on
        // whether there is a ground behind it.
        caption.Color = Theme.Current.Colour(!possible ? "cream-soft" : ground != null ? "ink" : "cream");
    }

    void OnTap()
    {
        var objects = MapObjectController.Instance;
        // Asked again at the tap, because an upgrade may have begun since Setup.
        if (objects.MapObjectUpgradeHolder.IsUpgrading(instance!.GetID())) objects.OpenRushWindow();
        else objects.OpenUpgradeWindow(instance);
    }
}
