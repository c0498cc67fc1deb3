namespace Vantora.Core;

using System.Diagnostics.CodeAnalysis;

/// <summary>Account operations that take several steps of the core.</summary>
public static class SdkCoreFacadeBehavior
{
    public static async Task<VantoraUserResult> LoginAndRefreshUserAsync(SdkCore core)
    {
        if (core.IsLoggedIn is not { isSuccess: true, result: true })
        {
            var login = await core.LoginAsync();
            if (!login.isSuccess) return new VantoraUserResult(false).WithErrorOf(login);
        }

        return await core.GetUserInfoAsync();
    }

    /// <summary>Links the game account to a registered platform account.</summary>
    public static async Task<VantoraUserResult> BindPlatformAccountAndRefreshAsync(SdkCore core, VantoraUserResult currentUser)
    {
        if (!currentUser.isSuccess) return currentUser;
        if (currentUser.guest) return Refused(ErrorCode.Account_Bind_Invalid_Type);
        if (!string.IsNullOrWhiteSpace(currentUser.gameAccountId)) return Refused(ErrorCode.Account_Already_Bound);
        if (string.IsNullOrWhiteSpace(core.GameAccountId)) return Refused(ErrorCode.Game_Account_ID_Required);

        var binding = await core.BindPlatformAccountAsync();
        if (binding.isSuccess) return await core.GetUserInfoWithKnownBindingAsync(binding);
        var failure = new VantoraUserResult(false).WithErrorOf(binding);
        if (failure.errorCode == ErrorCode.Unknown) failure.errorCode = ErrorCode.Account_Bind_Failed;
        return failure;
    }

    public static async Task<VantoraUserResult> BindPlatformAccountAndRefreshAsync(SdkCore core) =>
        await BindPlatformAccountAndRefreshAsync(core, await core.GetUserInfoAsync());

    /// <summary>Opens the page on which a guest registers and links the game account.</summary>
    public static async Task<ActionResult> BeginGuestAccountBindingAsync(SdkCore core, VantoraUserResult currentUser)
    {
        if (!currentUser.isSuccess) return new ActionResult(false).WithErrorOf(currentUser);
        if (!currentUser.guest) return Refused(ErrorCode.Account_Bind_Invalid_Type);
        if (string.IsNullOrWhiteSpace(core.GameAccountId)) return Refused(ErrorCode.Game_Account_ID_Required);
        return await core.BindGuestAccountAsync();
    }

    public static async Task<ActionResult> BeginGuestAccountBindingAsync(SdkCore core) =>
        await BeginGuestAccountBindingAsync(core, await core.GetUserInfoAsync());

    public static void SynchronizeInputs(SdkCore core, SdkCoreInputSnapshot? inputs) => core.SynchronizeInputs(inputs);

    /// <summary>A player who isn't logged in never gets a token that is still held.</summary>
    public static StringResult GetAccessTokenForUser(SdkCore core) =>
        IsLoginStateSuccessful(core.IsLoggedIn, out var failure) ? core.AccessToken : failure;

    public static StringResult GetExchangeTokenForUser(SdkCore core) =>
        IsLoginStateSuccessful(core.IsLoggedIn, out var failure) ? core.ExchangeToken : failure;

    public static bool IsLoginStateSuccessful(BooleanResult loginState, [NotNullWhen(false)] out StringResult? failure)
    {
        failure = loginState switch
        {
            { isSuccess: true, result: true } => null,
            { isSuccess: true } => new StringResult(false, "") { errorCode = ErrorCode.Login_Required },
            _ => new StringResult(false, "").WithErrorOf(loginState),
        };
        return failure is null;
    }

    private static VantoraUserResult Refused(ErrorCode errorCode) => new(false) { errorCode = errorCode };
}
