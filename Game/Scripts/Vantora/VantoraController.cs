namespace NSVantora;

using NSCopperKettle.Base;
using NSLocalization.Model;
using NSLocalization.View;
using NSVantora.Model;
using Vantora;

/// <summary>The game's only way to the platform SDK: logs in, remembers the user, and passes on what changes.</summary>
public sealed class VantoraController : MonoController<VantoraController>
{
    const string Tag = "[Vantora]";

    System.Threading.Tasks.Task<bool>? initializeTask;
    System.Threading.Tasks.Task<SdkUserProfile?>? loginTask;
    bool isSubscribed;

    /// <summary>The platform user last seen.</summary>
    public SdkUserProfile? User { get; set; }

    static ISdkManager Sdk => SdkManager.Instance;

    public static VantoraController GetOrCreate()
    {
        if (Existing is { } known) return known;
        return Scenes.Persistent.Add(new SceneObject("VantoraController")).Add<VantoraController>();
    }

    public static bool IsSdkEnabled => SdkManager.IsEnabled;
    public bool IsInitialized => Sdk.IsInitialized;
    public bool IsLoggedIn => Sdk.IsAuthenticated;
    public string? DeviceId => Sdk.DeviceId;
    public bool IsFloatingButtonLocked { get => Sdk.IsFloatingActionButtonLocked; set => Sdk.IsFloatingActionButtonLocked = value; }

    protected override void WhenCreated() => LocalizationController.Instance.Attach(this);

    [ObserverMethod]
    void OnChangeLocalization(TextFontPackage fontPackage)
    {
        if (IsSdkEnabled) SetLanguage(FontPackages.Instance.Localization);
    }

    public System.Threading.Tasks.Task<bool> InitializeAsync()
    {
        if (initializeTask == null || initializeTask is { IsCompletedSuccessfully: true, Result: false } || initializeTask.IsFaulted)
            initializeTask = Initialize();
        return initializeTask;
    }

    async System.Threading.Tasks.Task<bool> Initialize()
    {
        if (!isSubscribed) Sdk.UserStateChanged += OnSdkUserStateChanged;
        isSubscribed = true;
        var result = await Sdk.InitializeAsync(SdkSettings.Complete(new SdkOptions
        {
            GameId = VantoraConfig.GameId,
            AppKey = VantoraConfig.OrvelAppKey,
            Language = SystemSdkLanguage(),
        }));
        if (!result.IsSuccess) LogFailure("Initialize", result.ErrorCode, result.Message);
        return result.IsSuccess;
    }

    /// <summary>The player may still be at the log-in page when the game begins anew: there is only one login at a time.</summary>
    public System.Threading.Tasks.Task<SdkUserProfile?> LoginAsync() => loginTask is { IsCompleted: false } ? loginTask : loginTask = Login();

    /// <summary>The last log-in ended because the player closed its page.</summary>
    public bool IsLoginCanceled { get; private set; }

    async System.Threading.Tasks.Task<SdkUserProfile?> Login()
    {
        IsLoginCanceled = false;
        if (!await InitializeAsync()) return null;
        // The account button comes with the shop.
        IsFloatingButtonLocked = true;
        var result = await Sdk.LoginAsync();
        IsLoginCanceled = result.ErrorCode == ErrorCode.Login_Cancel;
        return Keep("Login", result);
    }

    public async System.Threading.Tasks.Task<SdkUserProfile?> RefreshUserAsync() => Keep("GetUserInfo", await Sdk.GetUserInfoAsync());

    public async System.Threading.Tasks.Task<SdkResult<SdkUserProfile>> BindGameAccountAsync(string gameAccountId)
    {
        var result = await Sdk.BindAccountAsync(gameAccountId);
        Keep("BindAccount", result);
        return result;
    }

    SdkUserProfile? Keep(string operation, SdkResult<SdkUserProfile> result)
    {
        if (result.IsSuccess) return User = result.Value;
        LogFailure(operation, result.ErrorCode, result.Message);
        return null;
    }

    public async System.Threading.Tasks.Task<bool> OpenTopUpAsync()
    {
        var result = await Sdk.OpenTopUpPageAsync();
        if (result.IsSuccess) await RefreshUserAsync();
        else LogFailure("OpenTopUpPage", result.ErrorCode, result.Message);
        return result.IsSuccess;
    }

    public async System.Threading.Tasks.Task<bool> LogoutAsync()
    {
        var result = await Sdk.LogoutAsync();
        if (result.IsSuccess) User = null;
        else LogFailure("Logout", result.ErrorCode, result.Message);
        return result.IsSuccess;
    }

    public string? GetAccessToken() => TokenOf("GetUserAccessToken", Sdk.GetUserAccessToken());
    public string? GetExchangeToken() => TokenOf("GetUserExchangeToken", Sdk.GetUserExchangeToken());

    static string? TokenOf(string operation, SdkResult<string> result)
    {
        if (result.IsSuccess) return result.Value;
        LogFailure(operation, result.ErrorCode, result.Message);
        return null;
    }

    public void SetGameAccountId(string gameAccountId) => Sdk.SetGameAccountId(gameAccountId);
    public void ShowDialog(VantoraDialogRequest request) => NotifyAll("OnShowVantoraDialog", request);
    public void SetLanguage(string? localization) => Sdk.Language = ToSdkLanguage(localization);

    public static Language ToSdkLanguage(string? localization) => localization switch
    {
        "zh-TW" => Language.zh,
        "zh-CN" => Language.cn,
        "ja" => Language.ja,
        "ko" => Language.ko,
        "de" => Language.de,
        "fr" => Language.fr,
        "es" => Language.es,
        "ru" => Language.ru,
        _ => Language.en,
    };

    public static Language SystemSdkLanguage() => App.SystemLanguage switch
    {
        "zh" => Language.cn,
        "zh-Hant" => Language.zh,
        var other => ToSdkLanguage(other),
    };

    void OnSdkUserStateChanged(SdkUserStateChangedEventArgs change)
    {
        User = change.HasUserProfile ? change.UserProfile : null;
        Log.Info($"{Tag} User state changed: {change.Reason}, authenticated: {change.IsAuthenticated}");
        NotifyAll("OnVantoraUserChanged", change.Reason, User);
    }

    static void LogFailure(string operation, ErrorCode errorCode, string? message)
    {
        if (errorCode is ErrorCode.Login_Cancel or ErrorCode.Account_Bind_Canceled or ErrorCode.Transaction_Canceled)
            Log.Info($"{Tag} {operation} canceled by the player.");
        else Log.Error($"{Tag} {operation} failed: {errorCode} {message}");
    }
}
