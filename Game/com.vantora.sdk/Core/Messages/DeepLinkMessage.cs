namespace Vantora.Core;

public class DeepLinkMessage
{
    public string? Path { get; set; }

    /// Absent when the link has no query.
    public Dictionary<string, string>? QueryParams { get; set; }
}

/// Links into the app, from outside it.
public interface IDeepLinkBridge
{
    event Action<string, IReadOnlyDictionary<string, string>?> OnMessageReceived;
}
