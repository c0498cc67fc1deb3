namespace Vantora.Core;

public static class NetworkRequestBuilder
{
    public const string AuthorizationHeader = "Authorization";
    public const string BearerPrefix = "Bearer ";
    public const string DeviceIdHeader = "DeviceId";
    public const string ContentTypeHeader = "Content-Type";
    public const string JsonContentType = "application/json";

    public static string BuildUrl(NetworkRequestOptions options)
    {
        ArgumentNullException.ThrowIfNull(options);
        if (string.IsNullOrWhiteSpace(options.Url))
            throw new ArgumentException("Invalid URL provided. The URL cannot be null, empty, or contain only whitespace.", "Url");
        if (options.QueryParams is not { Count: > 0 }) return options.Url;

        var pairs = options.QueryParams.Select(pair => $"{Uri.EscapeDataString(pair.Key ?? "")}={Uri.EscapeDataString(pair.Value ?? "")}");
        return options.Url + (options.Url.Contains('?') ? '&' : '?') + string.Join('&', pairs);
    }

    public static Dictionary<string, string> BuildHeaders(NetworkRequestOptions options)
    {
        ArgumentNullException.ThrowIfNull(options);
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, value) in options.Headers ?? []) headers[name] = value;
        if (!string.IsNullOrWhiteSpace(options.Authorization)) headers[AuthorizationHeader] = BearerPrefix + options.Authorization;
        if (!string.IsNullOrWhiteSpace(options.DeviceId)) headers[DeviceIdHeader] = options.DeviceId;
        if (!string.IsNullOrWhiteSpace(options.Body)) headers.TryAdd(ContentTypeHeader, JsonContentType);
        return headers;
    }
}
