/*
 * Builds a web request from the SDK's options, sends it on the main thread and turns the outcome
 * into a NetworkRequestResult. The URL and headers come from two replaceable functions, which run
 * on the main thread as well, just before sending.
 */
namespace Vantora.Runtime;

using System.Text;
using Hollix;
using Vantora.Core;

/// <summary>The SDK's requests on the engine's main thread, whoever sends them. An answer that says no is a result, not an error.</summary>
public sealed class NetworkRequestBridgeImpl(
    Func<NetworkRequestOptions, string>? buildUrl = null,
    Func<NetworkRequestOptions, Dictionary<string, string>>? buildHeaders = null) : INetworkRequestBridge
{
    const int RequestTimeoutSeconds = 30;

    readonly Func<NetworkRequestOptions, string> _buildUrl = buildUrl ?? NetworkRequestBuilder.BuildUrl;
    readonly Func<NetworkRequestOptions, Dictionary<string, string>> _buildHeaders = buildHeaders ?? NetworkRequestBuilder.BuildHeaders;

    public async Task<NetworkRequestResult> SendNetworkRequest(NetworkRequestOptions options) =>
        await HollixMainThreadDispatcher.RunAsync(() => SendNetworkRequestOnMainThreadAsync(options));

    async Task<NetworkRequestResult> SendNetworkRequestOnMainThreadAsync(NetworkRequestOptions options)
    {
        var url = _buildUrl(options);
        var headers = _buildHeaders(options);
        // Every method other than POST goes out as GET, and a blank body is sent as no body at
        // all. The content type is taken from the built headers, with JSON if they name none.
        var request = new WebRequest
        {
            Url = url,
            Method = options.Method == NetworkRequestMethod.POST ? "POST" : "GET",
            Body = string.IsNullOrWhiteSpace(options.Body) ? null : Encoding.UTF8.GetBytes(options.Body),
            ContentType = headers.GetValueOrDefault(NetworkRequestBuilder.ContentTypeHeader, NetworkRequestBuilder.JsonContentType),
        };
        foreach (var (name, value) in headers)
            request.Headers[name] = value;

        await Web.Send(request, TimeSpan.FromSeconds(RequestTimeoutSeconds));
        // Both the transfer and the status must be good. A 404 that arrived gives "HTTP 404" as
        // its error, while a transfer that failed gives the engine's own error text; the body and
        // status are passed on in either case.
        var isSuccess = request.Succeeded && request.Status is >= 200 and < 300;
        return new NetworkRequestResult(isSuccess)
        {
            result = request.Text,
            stateCode = $"{request.Status}",
            errorMessage = isSuccess ? null : request.Succeeded ? $"HTTP {request.Status}" : request.Error,
        };
    }
}
