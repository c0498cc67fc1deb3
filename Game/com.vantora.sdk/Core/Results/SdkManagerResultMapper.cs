namespace Vantora.Core;

/// <summary>From the core's results to what the game gets. A missing result is a failure, never an exception.</summary>
public static class SdkManagerResultMapper
{
    public static SdkResult ToSdkResult(ActionResult? result)
    {
        if (result is null) return SdkResult.Failure(ErrorCode.Unknown, "Action result is null.");
        return result.isSuccess ? SdkResult.Success() : SdkResult.Failure(ErrorOf(result));
    }

    public static SdkResult<string> ToSdkResult(StringResult? result) =>
        Map(result, "String result is null.", r => r.result);

    public static SdkResult<bool> ToSdkResult(BooleanResult? result) =>
        Map(result, "Boolean result is null.", r => r.result);

    public static SdkResult<bool> ToSdkResult(UserBindingResult? result) =>
        Map(result, "User binding result is null.", r => r.isBound);

    public static SdkResult<SdkUserProfile> ToUserProfileResult(VantoraUserResult? result) =>
        Map(result, "User result is null.", r => ToUserProfile(r));

    public static SdkUserProfile ToUserProfile(VantoraUserResult? user) => user is null ? default : new SdkUserProfile
    {
        UserId = user.userId,
        Coins = user.coins,
        Guest = user.guest,
        GameAccountId = user.gameAccountId,
    };

    /// <summary>Puts a failure that has no code of its own under the operation's code.</summary>
    public static ErrorResult ToErrorResult(SdkResult result, ErrorCode fallbackErrorCode) =>
        Relabel(result.IsSuccess, result.Error, fallbackErrorCode);

    public static ErrorResult ToErrorResult<T>(SdkResult<T> result, ErrorCode fallbackErrorCode) =>
        Relabel(result.IsSuccess, result.Error, fallbackErrorCode);

    private static SdkResult<TValue> Map<TResult, TValue>(TResult? result, string missing, Func<TResult, TValue?> value)
        where TResult : ActionResult
    {
        if (result is null) return SdkResult<TValue>.Failure(ErrorCode.Unknown, missing);
        return result.isSuccess ? SdkResult<TValue>.Success(value(result)) : SdkResult<TValue>.Failure(ErrorOf(result));
    }

    private static ErrorResult ErrorOf(ActionResult result) =>
        new(result.errorCode, result.errorMessage?.ToString() ?? ErrorResult.DEFAULT_MESSAGE, result.errorException);

    private static ErrorResult Relabel(bool isSuccess, ErrorResult? error, ErrorCode fallback)
    {
        if (isSuccess || error is null) return new ErrorResult(fallback, ErrorResult.DEFAULT_MESSAGE, null);
        return new ErrorResult(error.errorCode == ErrorCode.Unknown ? fallback : error.errorCode, error.message, error.exception);
    }
}
