namespace NSLoading.View;

using NSCopperKettle.Base;
using NSServer;
using NSVantora.Model;

/// <summary>Loading failed, or the shop couldn't open; the player can try again.</summary>
public sealed class LoadingErrorWindow : UIView
{
    [Authored] SceneObject content;
    [Authored] Label titleText, infoText;
    [Authored] Button tryAgain;

    protected override void WhenCreated() => ServerController.Instance.Attach(this);
    [ObserverMethod] void OnLoadingError() => content.SetActive(true);

    [ObserverMethod]
    void OnLoginCanceled()
    {
        titleText.SetLocalize("NotLoggedIn");
        infoText.SetLocalize("NotLoggedInInfo");
        tryAgain.Object.All<Label>().First().SetLocalize("Log in");
    }

    [ObserverMethod] void OnDiskFull() => infoText.SetLocalize("DiskFullInfo");

    void OnTapRetry() => SceneController.Instance.LoadLoadingScene();
}

/// <summary>This version is too old for the server.</summary>
public sealed class UpdateGame : UIView
{
    [Authored] SceneObject content;
    string updateUrl = VantoraConfig.MandatoryUpdateUrl;

    protected override void WhenCreated() => ServerController.Instance.Attach(this);
    [ObserverMethod] void OnUpdateGame() => content.SetActive(true);

    [ObserverMethod]
    void OnUpdateGameAndroid(string url)
    {
        updateUrl = url;
        content.SetActive(true);
    }

    void OnTapUpdate()
    {
        App.OpenUrl(updateUrl);
        App.Quit();
    }
}

/// <summary>Another device plays with this account; this one stopped saving.</summary>
public sealed class LoggedInOnAnotherDevice : UIView
{
    [Authored] SceneObject content;

    protected override void WhenCreated() => ServerController.Instance.Attach(this);

    [ObserverMethod]
    void OnLoggedInOnAnotherDevice()
    {
        content.SetActive(true);
        // Whoever has read it needn't be asked again when closing.
        After(1, Server.Instance.GiveUpProgress);
    }

    void OnTapRestartGame() => GameController.Instance.RestartGame();
}

/// <summary>Saving failed twice, or the player wants to go and it failed; the player can try again.</summary>
public sealed class NoConnectionInfo : UIView
{
    [Authored] SceneObject content, closeAnyway;
    [Authored] Label infoText;
    [Authored] Button tryAgain;

    protected override void WhenCreated()
    {
        UIController.Instance.Attach(this);
        ServerController.Instance.Attach(this);
        ProfileController.Instance.Attach(this);
    }

    [ObserverMethod] void OnNoConnection() => content.SetActive(true);
    [ObserverMethod] void OnSaveProfile() => Close();

    [ObserverMethod]
    void OnDiskFull()
    {
        infoText.SetLocalize("DiskFullInfo");
        content.SetActive(true);
    }

    /// <summary>The window was closed, but the last moments could not be saved.</summary>
    [ObserverMethod]
    void OnCloseUnsaved()
    {
        infoText.SetLocalize(Server.Instance.IsOvertaken ? "CloseOvertakenInfo" : "CloseUnsavedInfo");
        // Trying won't help there, but leads to where she can go on.
        Answer.SetLocalize(Server.Instance.IsOvertaken ? "Back" : "Try again");
        closeAnyway.SetActive(true);
        content.SetActive(true);
    }

    void Close()
    {
        content.SetActive(false);
        closeAnyway.SetActive(false);
        infoText.SetLocalize("NoConnectionInfo");
        Answer.SetLocalize("Try again");
    }

    Label Answer => tryAgain.Object.All<Label>().First();

    void OnTapTryAgain()
    {
        Close();
        Server.Instance.SavePlayerProfile();
    }

    void OnTapCloseAnyway()
    {
        Server.Instance.GiveUpProgress();
        App.Quit();
    }
}
