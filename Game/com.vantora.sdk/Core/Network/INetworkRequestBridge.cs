namespace Vantora.Core;

/// The SDK's only way to the network.
public interface INetworkRequestBridge
{
    Task<NetworkRequestResult> SendNetworkRequest(NetworkRequestOptions options);
}

public class NetworkRequestResult(bool isSuccess) : ActionResult(isSuccess)
{
    /// The body as received.
    public string? result;

    /// The HTTP status as decimal text, or the transport's own word when it never reached the network.
    public string? stateCode;
}
