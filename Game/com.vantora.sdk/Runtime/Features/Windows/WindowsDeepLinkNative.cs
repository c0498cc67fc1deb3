namespace Vantora.Runtime;

public enum ProtocolStatus
{
    Failed = 0,
    Unchanged = 1,
    Updated = 2,
}

/// <summary>The platform's own library for Windows: who opens links of a scheme, and a pipe between two runs of the game.</summary>
public interface IWindowsDeepLinkNative
{
    bool StartPipeServer(string pipeName);
    ProtocolStatus EnsureProtocolRegistration(string scheme, string executablePath);
    bool SendPipeMessage(string pipeName, string payload, uint timeoutMs);
    bool TryDequeuePipeMessage(out string payload);
    void StopPipeServer();
    string ReadLastError();
}

/// <summary>For builds that come without the library.</summary>
public sealed class WindowsDeepLinkNative : IWindowsDeepLinkNative
{
    public bool StartPipeServer(string pipeName) => false;
    public ProtocolStatus EnsureProtocolRegistration(string scheme, string executablePath) => ProtocolStatus.Failed;
    public bool SendPipeMessage(string pipeName, string payload, uint timeoutMs) => false;

    public bool TryDequeuePipeMessage(out string payload)
    {
        payload = "";
        return false;
    }

    public void StopPipeServer()
    {
    }

    public string ReadLastError() => "Windows deep link native bridge is unavailable on the current platform.";
}
