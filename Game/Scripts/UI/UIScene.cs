/*
 * Declares the smaller set of tables, controllers and views for a FeatureScene, as plain data in
 * the same form as UIFeature.
 */
namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;

static class UIScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(ColorRepository)],
        Controllers = [typeof(UIController), typeof(SoundController)],
        Views =
        [
            (ScreenLayer.Hud, "BottomMenu"), (ScreenLayer.Hud, "DesignMenu"), (ScreenLayer.Windows, "MainMenu"), (ScreenLayer.Notes, "InfoText"),
        ],
    };
}
