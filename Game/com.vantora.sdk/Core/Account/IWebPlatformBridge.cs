namespace Vantora.Core;

/// <summary>The page around a game that runs in a browser.</summary>
public interface IWebPlatformBridge
{
    event Action<string?> OnMessageReceived;
    Task<string?> SendWebMessage(string message);
    void OpenUrl(string url);
}
