namespace Vantora.Core;

/// <summary>The words that pages know.</summary>
public static class MessagePath
{
    public const string UserLogin = "userlogin";
    public const string Close = "close";
    public const string SaveToken = "savetoken";
    public const string OpenUrl = "openurl";
    public const string UpdateUserInfo = "updateuserinfo";
    public const string TopUpCompleted = "topupcompleted";
    public const string PaymentCompleted = "paymentcompleted";
    public const string Logout = "logout";
    public const string BindGame = "bindgame";
    public const string HideButton = "hidebutton";
    public const string ShowButton = "showbutton";
}

/// <summary>A page's message in its normal form: a path in lower case without outer slashes, and case-sensitive arguments.</summary>
public sealed class SdkWebViewMessage(string path, IReadOnlyDictionary<string, string> arguments)
{
    public string Path { get; } = path;
    public IReadOnlyDictionary<string, string> Arguments { get; } = arguments;
}

public static class SdkWebViewMessageParser
{
    public static SdkWebViewMessage Parse(string? path, IEnumerable<KeyValuePair<string, string>>? arguments) =>
        new(NormalizePath(path), new Dictionary<string, string>(arguments ?? [], StringComparer.Ordinal));

    public static string NormalizePath(string? path) => (path ?? "").Trim('/').ToLowerInvariant();
}

/// <summary>A message as hosts may pass it around among themselves.</summary>
public sealed class MessageEnvelope(string? source, string? eventType, string? payload, bool parseSucceeded, int errorCode)
{
    public readonly string? source = source;
    public readonly string? eventType = eventType;
    public readonly string? payload = payload;
    public readonly bool parseSucceeded = parseSucceeded;
    public readonly int errorCode = errorCode;
}
