namespace Vantora.Core;

/// <summary>The same operations with the results that the game gets.</summary>
public static class SdkCoreManagerBehavior
{
    public static async Task<SdkResult<SdkUserProfile>> LoginAndRefreshUserAsync(SdkCore core) =>
        SdkManagerResultMapper.ToUserProfileResult(await SdkCoreFacadeBehavior.LoginAndRefreshUserAsync(core));

    public static async Task<SdkResult<SdkUserProfile>> RefreshUserInfoAsync(SdkCore core) =>
        SdkManagerResultMapper.ToUserProfileResult(await core.GetUserInfoAsync());

    /// <summary>A guest registers on a page of the platform; a member's account is linked with one call.</summary>
    public static async Task<SdkResult<SdkUserProfile>> BindAccountAsync(SdkCore core)
    {
        var user = await core.GetUserInfoAsync();
        if (!user.isSuccess) return SdkManagerResultMapper.ToUserProfileResult(user);
        if (!user.guest)
            return SdkManagerResultMapper.ToUserProfileResult(await SdkCoreFacadeBehavior.BindPlatformAccountAndRefreshAsync(core, user));

        var binding = await SdkCoreFacadeBehavior.BeginGuestAccountBindingAsync(core, user);
        return binding.isSuccess
            ? await RefreshUserInfoAsync(core)
            : SdkResult<SdkUserProfile>.Failure(binding.errorCode, binding.errorMessage?.ToString(), binding.errorException);
    }

    public static async Task<SdkResult> OpenTopUpPageAsync(SdkCore core)
    {
        try
        {
            await core.OpenTopUpPageAsync();
            return SdkResult.Success();
        }
        catch (Exception error)
        {
            return SdkResult.Failure(ErrorCode.Unknown, error.Message, error);
        }
    }

    public static SdkResult<string> GetRefreshTokenForUser(SdkCore core) =>
        SdkManagerResultMapper.ToSdkResult(
            SdkCoreFacadeBehavior.IsLoginStateSuccessful(core.IsLoggedIn, out var failure) ? core.RefreshToken : failure);
}
