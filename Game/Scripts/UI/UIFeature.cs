/*
 * Declares what the interface is made of, as plain data in one Feature: its tables, its
 * controllers and its views, each view with the layer it belongs to.
 */
namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;
using NSVantora;

static class UIFeature
{
    /// <summary>
    /// Tables and controllers are given as types, which the compiler checks; views are given as
    /// text, so a misspelt name still compiles.
    /// </summary>
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ColorRepository), typeof(MaterialRepository), typeof(SpriteRepository), typeof(PrefabRepository), typeof(LocalizationToFontRepository)],
        Controllers = [typeof(UIController), typeof(AccountButton)],
        Views =
        [
            (ScreenLayer.Hud, "PlayColumn"), (ScreenLayer.Hud, "StoreColumn"), (ScreenLayer.Hud, "BottomMenu"), (ScreenLayer.Hud, "DesignMenu"), (ScreenLayer.Hud, "Celebration"), (ScreenLayer.Panels, "Characters"), (ScreenLayer.Windows, "MainMenu"),
            (ScreenLayer.Popups, "BuyQuestionWindow"), (ScreenLayer.Popups, "RushWindow"), (ScreenLayer.Popups, "ItemsReceived"),
            (ScreenLayer.Popups, "YesNoWindow"), (ScreenLayer.Popups, "InfoTextWindow"),
            (ScreenLayer.Notes, "PickupView"), (ScreenLayer.Notes, "TakeCrystalConfirmation"), (ScreenLayer.Notes, "TooltipView"),
            (ScreenLayer.Notes, "InfoText"),
        ],
    };
}
