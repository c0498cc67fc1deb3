namespace NSServer;

using System.Text.RegularExpressions;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSServer.Model;
using NSVantora;

/// <summary>
/// The game's client of its own server: it knows the requests and what to make of the answers. The loading chain, the purchases
/// and the configuration bundle stand in files of their own.
/// </summary>
public sealed partial class Server : MonoSingleton<Server>
{
    /// <summary>The tables, texts and pictures lie below it.</summary>
    public static string StreamingAssetsPath => ServerAddresses.Base + "/StreamingAssets/";
    static string ProfileUrl => ServerAddresses.Base + "/api/vantora/profile";
    static string PlayerPurchases => ServerAddresses.Base + "/api/vantora/player-purchases";
    static string VantoraLoginUrl => ServerAddresses.Base + "/api/vantora/login";
    static string VantoraPurchaseUrl => ServerAddresses.Base + "/api/vantora/purchase";
    static string UpdateScoreUrl => ServerAddresses.Base + "/api/leaderboard/update-score";
    static string GetGroupPlayersUrl => ServerAddresses.Base + "/api/leaderboard/get-player-group";

    /// <summary>None until the platform login succeeded.</summary>
    public static Player? Player { get; set; }

    static string PlayerId => Player?.GetID() ?? "";
    static VantoraController Driver => VantoraController.GetOrCreate();

    /// <summary>Of this process, which may log in several times.</summary>
    static long saves;
    /// <summary>Saves end in any order: only the newest that has ended tells whether all is saved.</summary>
    long newestEnded;

    /// <summary>Saves on their way to the server.</summary>
    public int SavesInFlight { get; private set; }

    bool lastSaveFailed, isProgressGivenUp;

    /// <summary>What was played last is only here.</summary>
    public bool HasUnsavedProgress => !isProgressGivenUp && (lastSaveFailed || SavesInFlight > 0);

    /// <summary>The shop goes on in another window. What was done in this one since then can't be saved.</summary>
    public bool IsOvertaken { get; private set; }

    /// <summary>The player closes all the same.</summary>
    public void GiveUpProgress() => isProgressGivenUp = true;

    /// <summary>Sends the whole profile. What happens in the game meanwhile is not in this save but in the next.</summary>
    public void SavePlayerProfile()
    {
        if (Profile.Instance.ProfileData is not { } profile || !profile.IsWhole || !ServerController.Instance.HasToken) return;
        var save = new UserSaveData { playerId = PlayerId, profile = Snapshot.Of(profile) };
        var (granted, number) = (offersToClaim.ToArray(), ++saves);
        SavesInFlight++;
        ServerController.Instance.PostSave(ProfileUrl, number, () => Json.Write(save), answer =>
        {
            EndSave(number, isFailed: false);
            Log.Info("AutoSaveSuccess " + answer);
            savedClaims.UnionWith(granted);
            ProfileController.Instance.NotifySaveProfile();
        }, error =>
        {
            EndSave(number, isFailed: true);
            Log.Info("AutoSaveFail " + error);
            IsOvertaken = error.Contains("0005") || error.Contains("0006") || error.Contains("0007");
            if (IsOvertaken) ServerController.Instance.LoggedInOnAnotherDevice();
            else ProfileController.Instance.NotifySaveFailed();
        });
    }

    void EndSave(long number, bool isFailed)
    {
        SavesInFlight--;
        if (number < newestEnded) return;
        (newestEnded, lastSaveFailed) = (number, isFailed);
    }

    public void PostVantoraLogin(Action<VantoraLoginResponse> onSuccess, Action onError)
    {
        if (Driver.GetAccessToken() is not { Length: > 0 } accessToken)
        {
            onError();
            return;
        }
        var request = new VantoraLoginRequest { accessToken = accessToken, deviceId = Driver.DeviceId };
        ServerController.Instance.PostToServerDatabaseWithoutToken(VantoraLoginUrl, Json.Write(request), answer =>
        {
            var response = ParseVantoraResponse<VantoraLoginResponse>(answer);
            if (response is { playerId.Length: > 0, xAuthToken.Length: > 0 })
            {
                onSuccess(response);
                return;
            }
            Log.Error("[Vantora] Invalid login response: " + Token().Replace(answer, "$1***"));
            onError();
        }, error =>
        {
            Log.Error("[Vantora] Login to our server failed: " + error);
            onError();
        });
    }

    /// <summary>A login must not be readable in the log, even when the rest of the answer makes no sense.</summary>
    [GeneratedRegex("""("xAuthToken"\s*:\s*")[^"]*""")]
    private static partial Regex Token();

    /// <summary>None when the text isn't the record.</summary>
    public static T? ParseVantoraResponse<T>(string data) where T : class
    {
        try
        {
            return Json.Read<T>(data);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    public void UpdatePlayersLeaderboardScore(string leaderboardId, long score, Action<string>? onSuccess, Action<string>? onError) =>
        ServerController.Instance.PostToServerDatabase(UpdateScoreUrl, Json.Write(new LeaderboardPlayer
        {
            leaderboardId = leaderboardId,
            playerId = PlayerId,
            name = Player?.Name,
            score = score,
        }), onSuccess, onError);

    public void GetPlayersLeaderboard(string? leaderboardId, int count, Action<List<LeaderboardPlayer>> onSuccess, Action<string>? onError)
    {
        if (leaderboardId == null || count <= 0)
        {
            onError?.Invoke("Error: leaderBoardId == null || count <= 0");
            return;
        }
        ServerController.Instance.GetFromServerDatabase(
            $"{GetGroupPlayersUrl}?leaderboardId={leaderboardId}&playerId={PlayerId}&count={count}",
            answer =>
            {
                List<LeaderboardPlayer> players;
                try
                {
                    players = JsonUtilityHelper.GetJsonList<LeaderboardPlayer>(answer);
                }
                catch (System.Text.Json.JsonException error)
                {
                    onError?.Invoke("Error: " + error.Message);
                    return;
                }
                onSuccess(players);
            }, onError);
    }

    public void OpenWebUrl(string url) => App.OpenUrl(url);
}
