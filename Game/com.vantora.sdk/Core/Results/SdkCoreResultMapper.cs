namespace Vantora.Core;

public static class SdkCoreResultMapper
{
    /// <summary>Joins the platform's user record with the link to the game account. Callers have handled failures before.</summary>
    public static VantoraUserResult ToUserResult(UserInfoResult? userInfo, UserBindingResult? binding) => new(true)
    {
        userId = userInfo?.userId,
        coins = userInfo?.coins ?? 0,
        guest = userInfo?.isGuest ?? false,
        gameAccountId = binding?.gameAccountId,
    };
}
