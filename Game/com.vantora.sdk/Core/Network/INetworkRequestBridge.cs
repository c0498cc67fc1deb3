namespace Vantora.Core;

/// <summary>The SDK's only way to the network.</summary>
public interface INetworkRequestBridge
{
    Task<NetworkRequestResult> SendNetworkRequest(NetworkRequestOptions options);
}

public class NetworkRequestResult(bool isSuccess) : ActionResult(isSuccess)
{
    /// <summary>The body as received.</summary>
    public string? result;

    /// <summary>The HTTP status as decimal text, or the transport's own word when it never reached the network.</summary>
    public string? stateCode;

    /// <summary>Only a 4xx is the platform's "no", and two of those mean "not now". A failure without a status counts as a "no".</summary>
    internal bool GaveNoVerdict =>
        int.TryParse(stateCode, out var status) && status is < 400 or 408 or 429 or >= 500;
}
