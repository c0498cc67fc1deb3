namespace Vantora.Core;

/// <summary>For hosts that bring a request type of their own in place of the transport.</summary>
public class NetworkRequest<T>(NetworkRequestOptions options, INetworkWebRequestFactory<T> factory)
{
    public NetworkRequestOptions Options { get; set; } = options;

    public T SendRequest()
    {
        var request = factory.Create(Options);
        return request.SendWebRequest(Options.OnSuccess, Options.OnError);
    }
}

public interface INetworkWebRequest<T>
{
    NetworkRequestOptions Options { get; set; }
    bool IsSuccess { get; }
    string ResponseText { get; }
    T SendWebRequest(Action<string> onSuccess, Action<string> onError);
}

public interface INetworkWebRequestFactory<T>
{
    INetworkWebRequest<T> Create(NetworkRequestOptions options);
}

public interface INetworkSerializer
{
    string Serialize(object obj);
    T Deserialize<T>(string json);
}
