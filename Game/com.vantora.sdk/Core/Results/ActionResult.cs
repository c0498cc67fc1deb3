namespace Vantora.Core;

/// <summary>What an operation of the core answers. Its producer fills it before returning it; nobody changes it afterwards.</summary>
public class ActionResult(bool isSuccess)
{
    public bool isSuccess = isSuccess;
    public ErrorCode errorCode;

    /// <summary>A text, or the caught exception itself; readers take its text form.</summary>
    public object? errorMessage;
    public Exception? errorException;

    /// <summary>The platform gave no verdict: out of reach, or in trouble itself. Says nothing against the player's tokens.</summary>
    internal bool withoutVerdict;
}

public class BooleanResult(bool isSuccess, bool result) : ActionResult(isSuccess)
{
    public bool result = result;
}

public class StringResult(bool isSuccess, string? result) : ActionResult(isSuccess)
{
    public string? result = result;
}

public class LoginResult(bool isSuccess) : ActionResult(isSuccess)
{
    public string? accessToken;
    public string? refreshToken;
    public string? deviceId;
    public string? userId;
    public bool isGuest;
    public int coins;
}

public class LogoutResult(bool isSuccess) : ActionResult(isSuccess);

public class UserInfoResult(bool isSuccess) : ActionResult(isSuccess)
{
    public string? userId;
    public bool isGuest;
    public int coins;
}

public class UserBindingResult(bool isSuccess) : ActionResult(isSuccess)
{
    public bool isBound;
    public string? gameAccountId;
}

public class VantoraUserResult(bool isSuccess) : ActionResult(isSuccess)
{
    public string? userId;
    public int coins;
    public bool guest;
    public string? gameAccountId;
}

public class ActionResult<T>(bool isSuccess, T? result)
{
    public bool isSuccess = isSuccess;
    public T? result = result;
    public ErrorCode errorCode;
    public object? errorMessage;
    public Exception? errorException;
}
