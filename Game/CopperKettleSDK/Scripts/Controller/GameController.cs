namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSServer;

/// <summary>Starts the game in the main scene. It starts before all others, which read the profile in their own start.</summary>
[StartOrder(-1000)]
public sealed class GameController : MonoController<GameController>
{
    /// <summary>What a new player begins with.</summary>
    internal Action<ProfileData>? UnlockOnNewGameStart { get; set; }

    protected override void WhenStarted()
    {
        try
        {
            Begin();
        }
        catch (Exception error)
        {
            // Half a shop must not be played on, nor saved over the whole one.
            Log.Exception("[GameController] The shop can't open", error);
            ServerController.Instance.LoadingError();
        }
    }

    void Begin()
    {
        if (Profile.Instance.ProfileData is { } known) known.Begin();
        else
        {
            var fresh = ProfileData.BeginNew();
            Profile.Instance.SetProfile(fresh);
            UnlockOnNewGameStart?.Invoke(fresh);
            NotifyAll("OnNewGameStart");
        }
        var profile = Profile.Instance.ProfileData!;
        if (Server.Player is not null) profile.SetPlayerName(Server.Player.Name);
        profile.AnalyticsHolder.Reinstance();
        NotifyAll("OnInitializeControllers");
        NotifyAll("OnGameStarted");
        NotifyAll("OnInitializeTuorial");
        profile.Completed();
    }

    /// <summary>Back to the first scene; everything is built anew from the backend.</summary>
    public void RestartGame()
    {
        TaskController.Instance.Reset();
        SceneController.Instance.LoadLoadingScene();
    }
}
