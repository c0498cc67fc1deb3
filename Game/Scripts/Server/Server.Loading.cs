namespace NSServer;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSLocalization.Model;
using NSLocalization.View;
using NSServer.Model;
using NSVantora.Model;
using Vantora;
using Vantora.Pages;

/// <summary>
/// What happens in the scene "Loading": the pictures are made ready, and beside it the player is logged in, the profile, the
/// language and the tables are fetched. When both are done the game can start.
/// </summary>
public sealed partial class Server
{
    public enum ContentDownloadState { None, Downloading, Succeeded, Failed }

    const string PreloadLabel = "Preload", CacheVersion = "CacheVersion";
    const int BackgroundRestartSeconds = 600, LongestSaveSeconds = 5, TitleSeconds = 60;

    ContentDownloadState contentDownloadState;
    long contentDownloadSize = -1;
    bool isRepositoryLoaded, isVantoraLoggedIn;
    double backgroundTime, profileTime;
    /// <summary>Which arrival at "Loading" this is; answers to an older one are dropped.</summary>
    int pass;

    protected override void WhenCreated()
    {
        SceneController.Instance.Attach(this);
        if (Preferences.Get(CacheVersion) == App.Version) return;
        // A new player has made nothing ready yet; what others of this computer have is good for all.
        if (Preferences.Has(CacheVersion)) RemoteContent.ClearCache();
        Preferences.Set(CacheVersion, App.Version);
    }

    [ObserverMethod]
    void OnSceneLoaded(Scene scene)
    {
        if (scene.Name != "Loading") return;
        pass++;
        isRepositoryLoaded = false;
        // A language still on its way belongs to the older arrival.
        LocalizationController.Instance.Detach(this);
        StartContentDownload();
        ServerController.Instance.LoginPlayer();
        _ = LoginPlayer(pass);
    }

    // ---- content

    public void StartLoadingContent()
    {
        isRepositoryLoaded = false;
        StartContentDownload();
    }

    void StartContentDownload()
    {
        if (contentDownloadState is ContentDownloadState.None or ContentDownloadState.Failed)
        {
            contentDownloadState = ContentDownloadState.Downloading;
            contentDownloadSize = -1;
            Run(DownloadContent());
        }
        else if (contentDownloadSize >= 0)
            ServerController.Instance.DownloadAddressablese(contentDownloadState == ContentDownloadState.Succeeded ? 0 : contentDownloadSize);
    }

    System.Collections.IEnumerator DownloadContent()
    {
        var size = RemoteContent.SizeOf(PreloadLabel);
        yield return Wait.Until(() => size.IsDone);
        if (!size.Succeeded)
        {
            FinishContentDownload(false);
            yield break;
        }
        contentDownloadSize = size.TotalBytes;
        ServerController.Instance.DownloadAddressablese(contentDownloadSize);
        var download = RemoteContent.Download(PreloadLabel);
        while (!download.IsDone)
        {
            if (download.TotalBytes > 0)
                ServerController.Instance.DownloadAddressableseProgress(download.DownloadedBytes, download.TotalBytes);
            yield return null;
        }
        if (!download.Succeeded) Log.Warning($"[Server] The content could not be made ready: {download.Error}");
        FinishContentDownload(download.Succeeded);
    }

    public void FinishContentDownload(bool succeeded)
    {
        contentDownloadState = succeeded ? ContentDownloadState.Succeeded : ContentDownloadState.Failed;
        TryFinishLoading();
    }

    /// <summary>Asked by both sides; the second to finish tells the player.</summary>
    void TryFinishLoading()
    {
        if (!isRepositoryLoaded) return;
        if (contentDownloadState == ContentDownloadState.Failed) ServerController.Instance.DownloadAddressableseError();
        else if (contentDownloadState == ContentDownloadState.Succeeded) ServerController.Instance.ReadyToStartGame();
    }

    // ---- login, profile, language, tables

    async System.Threading.Tasks.Task LoginPlayer(int current)
    {
        vantoraOffer = null;
        isVantoraLoggedIn = isProgressGivenUp = lastSaveFailed = IsOvertaken = false;
        offersToClaim.Clear();
        savedClaims.Clear();
        lastListing = 0;
        Driver.Attach(this);
        SdkUserProfile? user;
        try
        {
            user = await Driver.LoginAsync();
        }
        catch (Exception error)
        {
            Log.Exception("[Vantora] Login", error);
            user = null;
        }
        if (current != pass) return;
        if (user == null)
        {
            if (Driver.IsLoginCanceled) ServerController.Instance.LoginCanceled();
            else ServerController.Instance.LoadingError();
            return;
        }
        PostVantoraLogin(response =>
        {
            if (current == pass) OnVantoraServerLogin(response);
        }, () =>
        {
            if (current == pass) ServerController.Instance.LoadingError();
        });
    }

    void OnVantoraServerLogin(VantoraLoginResponse response)
    {
        ServerController.Instance.SetToken(response.xAuthToken);
        Player = new Player(
            response.playerId!, string.IsNullOrEmpty(response.playerName) ? Player.DefaultName : response.playerName, VantoraConfig.CurrencyName, 1);
        isVantoraLoggedIn = true;
        BindVantoraMember(response.playerId!);
        _ = LoadUserProfileFromServer(SetLocalization);
    }

    /// <summary>Whoever left the title open for long may have played in another window meanwhile, and goes on with that.</summary>
    public void OpenShop()
    {
        if (FrameTime.SinceStart - profileTime < TitleSeconds) SceneController.Instance.LoadMainScene();
        else _ = LoadUserProfileFromServer(() =>
        {
            // Stories are told in the language that was chosen there, so the shop speaks it, too.
            if (Profile.Instance.ProfileData?.SettingsHolder is { IsLocalizationSet: true } settings && settings.Localization != FontPackages.Instance.Localization)
                LocalizationController.Instance.SetLocalization(settings.Localization!);
            SceneController.Instance.LoadMainScene();
        });
    }

    async System.Threading.Tasks.Task LoadUserProfileFromServer(Action next)
    {
        var current = pass;
        ServerController.Instance.LoadUserProfile();
        // After a restart the last save may still be on its way. Who reads before it arrives goes on with the one before.
        for (var patience = FrameTime.SinceStart + LongestSaveSeconds; SavesInFlight > 0 && FrameTime.SinceStart < patience;) await MainThread.NextFrame();
        if (current != pass) return;
        ServerController.Instance.GetFromServerDatabase($"{ProfileUrl}?playerId={PlayerId}", text =>
        {
            if (current == pass) LoadUserProfile(text, next);
        }, _ =>
        {
            if (current == pass) ServerController.Instance.LoadingError();
        });
    }

    /// <summary>
    /// A new game begins only when the server says so in so many words, outside the saved profile: a profile that merely contains
    /// them, or an answer that can't be read, must never be replaced.
    /// </summary>
    void LoadUserProfile(string text, Action next)
    {
        profileTime = FrameTime.SinceStart;
        const string noProfile = "file not found";
        if (text == noProfile)
        {
            Profile.Instance.SetProfile(null);
            next();
            return;
        }
        var isNew = SaysOutsideTheProfile(text, noProfile);
        var answer = ParseVantoraResponse<UserLoadedData>(text);
        if (answer == null || isNew == null || (isNew == false && (answer.userProfile == null || answer.ServerTime == null)))
        {
            Log.Error("[Server] The saved game could not be read.");
            ServerController.Instance.LoadingError();
            return;
        }
        if (!string.IsNullOrEmpty(answer.xAuthToken)) ServerController.Instance.SetToken(answer.xAuthToken);
        if (answer.ServerTime is { } time) TimerController.Instance.SyncTime(time);
        var ahead = TimerController.Instance.RanAhead = answer.RanAhead;
        if (ahead > TimeSpan.Zero && answer.userProfile is { } profile) WrongClock.MoveBack(profile, ahead);
        Profile.Instance.SetProfile(isNew == true ? null : answer.userProfile);
        next();
    }

    static bool? SaysOutsideTheProfile(string text, string words)
    {
        try
        {
            using var json = System.Text.Json.JsonDocument.Parse(text);
            if (json.RootElement.ValueKind != System.Text.Json.JsonValueKind.Object) return null;
            return json.RootElement.EnumerateObject().Any(entry =>
                entry.Value.ValueKind == System.Text.Json.JsonValueKind.String && entry.Value.GetString()!.Contains(words));
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    void SetLocalization()
    {
        ServerController.Instance.LoadLocalization();
        var localization = LocalizationController.Instance;
        localization.Attach(this);
        if (Profile.Instance.ProfileData?.SettingsHolder is { IsLocalizationSet: true } settings) localization.SetLocalization(settings.Localization!);
        else localization.OpenLanguagePanel();
    }

    [ObserverMethod]
    void OnChangeLocalization(TextFontPackage fontPackage)
    {
        LocalizationController.Instance.Detach(this);
        DownloadRepositories();
    }

    /// <summary>A saved language that can't be loaded leaves the choice to the player.</summary>
    [ObserverMethod] void OnLanguageLoadFailed(string language) => LocalizationController.Instance.OpenLanguagePanel();

    void DownloadRepositories()
    {
        var current = pass;
        ServerController.Instance.LoadGameConfig();
        StartContentDownload();
        ServerController.Instance.DownloadStreamingAssetsTextFile(RepositoryData, text =>
        {
            if (current == pass) _ = UnpackRepositories(text, current);
        }, request =>
        {
            if (current != pass) return;
            if (request.Status == 404) ServerController.Instance.UpdateGame();
            else ServerController.Instance.LoadingError();
        }, null);
    }

    async System.Threading.Tasks.Task UnpackRepositories(string text, int current)
    {
        try
        {
            await System.Threading.Tasks.Task.Run(() => CacheRepositories(text));
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException)
        {
            Log.Exception("[Server] The configuration can't be unpacked", error);
            if (current == pass) ServerController.Instance.LoadingError();
            return;
        }
        if (current != pass) return;
        isRepositoryLoaded = true;
        TryFinishLoading();
    }

    // ---- the platform account

    /// <summary>Asks the platform to link its account to this game account.</summary>
    public void BindVantoraAccount()
    {
        // Where "Log out" was pressed, this button stands for a moment: nobody is there to link.
        if (isVantoraLoggedIn) _ = Link();
    }

    static async System.Threading.Tasks.Task Link()
    {
        var link = await Driver.BindGameAccountAsync(PlayerId);
        // Whoever closed the page before its answer came has an account all the same.
        if (link.IsSuccess || (link.ErrorCode == ErrorCode.Account_Already_Bound && await Driver.RefreshUserAsync() is { Guest: false }))
            InfoText.Existing?.ShowInfoLocalizedText("AccountMember", 3);
    }

    void BindVantoraMember(string playerId)
    {
        if (Driver.User is not { } user) return;
        if (user.Guest) Driver.SetGameAccountId(playerId);
        else if (!user.IsGameAccountLinked) _ = Driver.BindGameAccountAsync(playerId);
        else if (user.GameAccountId != playerId)
            Log.Warning($"[Vantora] VANTORA account is bound to game account {user.GameAccountId}, our server returned player {playerId}.");
    }

    public void LogoutVantora()
    {
        if (Driver.User is { Guest: true })
            Driver.ShowDialog(new VantoraDialogRequest(
                "VantoraGuestLogoutWarning", null, "VantoraLogout", LogoutVantoraConfirmed, "Cancel", null)
            {
                IsWarning = true,
            });
        else LogoutVantoraConfirmed();
    }

    void LogoutVantoraConfirmed() => Run(SaveAndThen(() => _ = Driver.LogoutAsync()));

    /// <summary>What isn't saved would go with the login. The player hears of it, and leaves as soon as it is.</summary>
    System.Collections.IEnumerator SaveAndThen(Action leave)
    {
        bool MayLeave() => !HasUnsavedProgress || IsOvertaken;
        var (current, patience) = (pass, FrameTime.SinceStart + LongestSaveSeconds);
        SavePlayerProfile();
        yield return Wait.Until(() => SavesInFlight == 0 || FrameTime.SinceStart > patience);
        if (!MayLeave()) UIController.Instance.NoConnection();
        yield return Wait.Until(() => MayLeave() || current != pass);
        if (current == pass) leave();
    }

    [ObserverMethod]
    void OnVantoraUserChanged(SdkUserStateChangeReason reason, SdkUserProfile? user)
    {
        if (!isVantoraLoggedIn) return;
        if (reason is SdkUserStateChangeReason.Logout or SdkUserStateChangeReason.SessionExpired) RestartVantoraGame();
        else if (reason is SdkUserStateChangeReason.Login or SdkUserStateChangeReason.AccountBound)
            PostVantoraLogin(OnVantoraServerRelogin, () => Log.Error("[Vantora] Could not refresh the login after the VANTORA account changed."));
    }

    void OnVantoraServerRelogin(VantoraLoginResponse response)
    {
        if (response.playerId != PlayerId) RestartVantoraGame();
        else ServerController.Instance.SetToken(response.xAuthToken);
    }

    void RestartVantoraGame()
    {
        vantoraOffer = null;
        isVantoraLoggedIn = false;
        if (!SceneController.Instance.IsMain) return;
        // The player may have logged out on a page of the platform, which saves nothing.
        Run(SaveAndThen(GameController.Instance.RestartGame));
    }

    // ---- a long time away

    protected override void WhenPaused(bool paused)
    {
        if (paused)
        {
            backgroundTime = FrameTime.SinceStart;
            return;
        }
        // A new start would go on with the last save.
        if (FrameTime.SinceStart - backgroundTime < BackgroundRestartSeconds || (lastSaveFailed && !IsOvertaken)) return;
        if (!SceneController.Instance.IsMain)
        {
            SceneController.Instance.LoadLoadingScene();
            return;
        }
        // A page that was opened over the shop would lie over the title.
        Scenes.Find<PageView>()?.Press("close");
        GameController.Instance.RestartGame();
    }
}
