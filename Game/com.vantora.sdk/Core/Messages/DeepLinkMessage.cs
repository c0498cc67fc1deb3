namespace Vantora.Core;

public class DeepLinkMessage
{
    public string? Path { get; set; }

    /// <summary>Absent when the link has no query.</summary>
    public Dictionary<string, string>? QueryParams { get; set; }
}

/// <summary>Links into the app, from outside it.</summary>
public interface IDeepLinkBridge
{
    event Action<string, IReadOnlyDictionary<string, string>?> OnMessageReceived;
}
