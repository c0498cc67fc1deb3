namespace NSCopperKettle.Start;

using NSCopperKettle.Save;
using NSLocalization.View;
using NSServer;

/// <summary>What every feature stands on; new with each scene "Main".</summary>
static class CoreFeature
{
    public static readonly Feature Main = new()
    {
        Controllers =
        [
            typeof(TaskController), typeof(ProfileController), typeof(GameController), typeof(PopupController),
            typeof(PickupController), typeof(AutoSave), typeof(ServerLogError),
        ],
        Views =
        [
            (ScreenLayer.Popups, "LanguagesPanel"),
            // Over everything, whatever the player is doing.
            (ScreenLayer.Notes, "VantoraDialog"), (ScreenLayer.Notes, "SplashImageView"), (ScreenLayer.Notes, "LoadingErrorWindow"),
            (ScreenLayer.Notes, "LoggedInOnAnotherDevice"), (ScreenLayer.Notes, "NoConnectionInfo"),
        ],
        NewGame = profile => profile.SettingsHolder.SetLocalization(FontPackages.Instance.Localization),
    };
}
