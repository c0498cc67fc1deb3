/*
 * Declares what furniture adds to the game: its controller, the view for selecting on the map, and
 * screen views, each with its layer.
 */
namespace NSCopperKettle.Start;

using NSMap.View;
using NSMapObject;

static class MapObjectFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(MapObjectController)],
        OnMap = [typeof(MapObjectSelectView)],
        Views =
        [
            (ScreenLayer.Hud, "MapObjectSelect"), (ScreenLayer.Hud, "MapObjectEdit"), (ScreenLayer.Hud, "AddMapObjectInShop"),
            (ScreenLayer.Windows, "MapObjectUpgrade"), (ScreenLayer.Popups, "MapObjectUpgradeInfoPanel"),
        ],
    };
}
