namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;

/// <summary>The starting program has handed its link to a running one and has nothing left to do.</summary>
public readonly record struct WindowsDeepLinkBootstrapResult(bool ShouldQuitCurrentProcess);

/// <summary>
/// What a phone's system does for links, on Windows: the game's scheme opens the game, one run of it takes all links, and its
/// window comes to the front for them. Does nothing anywhere else.
/// </summary>
public sealed class WindowsDeepLinkRuntime(IWindowsDeepLinkNative native, IWindowsPlayer player) : IDisposable
{
    const uint PipeSendTimeoutMilliseconds = 2000;

    readonly Queue<string> _pendingUrls = [];
    WindowsDeepLinkBootstrapResult? _outcome;
    Mutex? _singleInstanceMutex;
    bool _pipeStarted;

    /// <summary>Once, at the program's start; later calls answer the same.</summary>
    public WindowsDeepLinkBootstrapResult Initialize()
    {
        if (!player.IsWindowsPlayerRuntime)
            return default;
        _outcome ??= new WindowsDeepLinkBootstrapResult(Start());
        return _outcome.Value;
    }

    public bool TryDequeuePendingUrl(out string url)
    {
        url = "";
        if (!player.IsWindowsPlayerRuntime)
            return false;
        PumpIncomingPipeMessages();
        if (!_pendingUrls.TryDequeue(out var oldest))
            return false;
        url = oldest;
        player.RestorePlayerWindow();
        return true;
    }

    public void Dispose()
    {
        if (_pipeStarted)
            native.StopPipeServer();
        _singleInstanceMutex?.Dispose();
        (_pipeStarted, _singleInstanceMutex, _outcome) = (false, null, null);
        _pendingUrls.Clear();
    }

    bool Start()
    {
        var identifier = RuntimeApplicationIdentifierProvider.GetCurrent();
        if (identifier.Length == 0)
        {
            Log.Error("[VANTORA SDK] Windows deeplink initialization skipped: application identifier is unavailable.");
            return false;
        }
        var scheme = DeepLinkSchemeUtility.Compute(identifier);
        var name = "VantoraSdk.DeepLink." + scheme;
        EnsureProtocolRegistered(scheme);

        var url = FindDeepLinkCommandLineArgument();
        if (IsFirst(@"Local\" + name))
            StartPipeServer(name);
        else if (url.Length == 0)
            Log.Info("[VANTORA SDK] Windows deeplink leader already exists; current instance stays passive.");
        else if (TryForward(name, url))
            return true;
        if (url.Length > 0)
            _pendingUrls.Enqueue(url);
        return false;
    }

    /// <summary>Only the first run holds the name, so that a new one can follow it while others still play.</summary>
    bool IsFirst(string name)
    {
        var mutex = new Mutex(false, name, out var isFirst);
        if (isFirst)
            _singleInstanceMutex = mutex;
        else
            mutex.Dispose();
        return isFirst;
    }

    void EnsureProtocolRegistered(string scheme)
    {
        if (player.CommandLine is not [{ Length: > 0 } program, ..])
        {
            Log.Warning("[VANTORA SDK] Windows deeplink registration skipped: executable path is unavailable.");
            return;
        }
        switch (native.EnsureProtocolRegistration(scheme, Path.GetFullPath(program)))
        {
            case ProtocolStatus.Updated:
                Log.Info("[VANTORA SDK] Windows deeplink protocol registered: " + scheme);
                break;
            case ProtocolStatus.Unchanged:
                Log.Info("[VANTORA SDK] Windows deeplink protocol already registered: " + scheme);
                break;
            default:
                Log.Error("[VANTORA SDK] Windows deeplink registration failed: " + native.ReadLastError());
                break;
        }
    }

    /// <summary>The first argument that is an address, but not one of a file.</summary>
    string FindDeepLinkCommandLineArgument() => player.CommandLine.Skip(1).FirstOrDefault(argument =>
        Uri.TryCreate(argument, UriKind.Absolute, out var address) && !address.IsFile) ?? "";

    void StartPipeServer(string pipeName)
    {
        _pipeStarted = native.StartPipeServer(pipeName);
        if (_pipeStarted)
            Log.Info("[VANTORA SDK] Windows deeplink handoff server started.");
        else
            Log.Warning("[VANTORA SDK] Windows deeplink handoff server failed to start. " + native.ReadLastError());
    }

    bool TryForward(string pipeName, string url)
    {
        if (!native.SendPipeMessage(pipeName, url, PipeSendTimeoutMilliseconds))
        {
            Log.Warning("[VANTORA SDK] Windows deeplink forward failed; falling back to local handling. " + native.ReadLastError());
            return false;
        }
        player.BringRunningInstanceToForeground();
        Log.Info("[VANTORA SDK] Windows deeplink forwarded to the running instance.");
        return true;
    }

    void PumpIncomingPipeMessages()
    {
        while (_pipeStarted && native.TryDequeuePipeMessage(out var url))
        {
            // What follows the question mark may be a login.
            Log.Info("[VANTORA SDK] Windows deeplink received from handoff pipe: " + url.Split('?')[0]);
            _pendingUrls.Enqueue(url);
        }
    }
}
