namespace Vantora.Core;

public enum NetworkRequestMethod
{
    GET = 0,
    POST = 1,
}

public enum NetworkRequestContentType
{
    Json = 0,
}

/// <summary>One HTTP call, built fresh by its caller; the transport only reads it.</summary>
public class NetworkRequestOptions
{
    private static readonly Action<string> Ignore = _ => { };

    public string? Url { get; set; }
    public NetworkRequestMethod Method { get; set; }
    public NetworkRequestContentType ContentType { get; set; }
    public Dictionary<string, string> Headers { get; set; } = [];

    /// <summary>The bare token; the "Bearer " in front of it is the builder's work.</summary>
    public string? Authorization { get; set; }
    public string? DeviceId { get; set; }
    public Dictionary<string, string> QueryParams { get; set; } = [];
    public string? Body { get; set; }
    public Action<string> OnSuccess { get; set; } = Ignore;
    public Action<string> OnError { get; set; } = Ignore;

    public NetworkRequestOptions()
    {
    }

    public NetworkRequestOptions(
        string? url,
        NetworkRequestMethod method,
        NetworkRequestContentType contentType,
        Dictionary<string, string>? headers,
        Dictionary<string, string>? queryParams,
        string? body,
        Action<string>? onSuccess,
        Action<string>? onError)
    {
        if (string.IsNullOrWhiteSpace(url)) throw new ArgumentNullException(nameof(url), "Request URL cannot be null or empty.");
        Url = url;
        Method = method;
        ContentType = contentType;
        Headers = headers ?? [];
        QueryParams = queryParams ?? [];
        Body = body;
        OnSuccess = onSuccess ?? Ignore;
        OnError = onError ?? Ignore;
    }
}
