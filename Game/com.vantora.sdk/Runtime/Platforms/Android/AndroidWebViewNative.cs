namespace Vantora.Runtime;

using System.Collections.Concurrent;
using Hollix;
using Vantora.Interop;

/// <summary>Calls the page view on the Java side and queues what it reports, until the next frame.</summary>
public sealed class AndroidWebViewNative : IDisposable
{
    public const string BRIDGE_CLASS = "com.vantora.sdk.webview.WebViewBridge";
    public const string CALLBACK_GAME_OBJECT = "VantoraAndroidWebViewBridge";
    public const string CALLBACK_METHOD = "OnAndroidWebViewEvent";

    readonly ConcurrentQueue<string> _eventQueue = [];
    JavaClass? _bridgeClass;
    bool _initialized;

    public event Action<string>? EventReceived;

    public bool Initialize()
    {
        if (_initialized)
            return true;
        try
        {
            _bridgeClass = new JavaClass(BRIDGE_CLASS);
            using var activity = JavaRuntime.CurrentActivity();
            var listener = Scenes.FindObject(CALLBACK_GAME_OBJECT) ?? Scenes.Persistent.Add(new SceneObject(CALLBACK_GAME_OBJECT));
            listener.GetOrAdd<AndroidBridgeReceiver>().OnPayloadReceived = Enqueue;
            return _initialized = _bridgeClass.CallStatic<bool>("init", activity, CALLBACK_GAME_OBJECT, CALLBACK_METHOD);
        }
        catch (Exception error)
        {
            Log.Error($"[VANTORA SDK] [AndroidWebViewNative] Initialize failed: {error}");
            return false;
        }
    }

    public void SetDebugLogEnabled(bool enabled) => _bridgeClass?.CallStatic("setDebugLogEnabled", enabled);
    public void SetZoom(float zoom) => _bridgeClass?.CallStatic("setZoom", zoom);
    public void OpenUrl(string url) => _bridgeClass?.CallStatic("openUrl", url);
    public void ExecuteJs(string script) => _bridgeClass?.CallStatic("executeJs", script);
    public void SetEmbeddedWidthRatio(float ratio) => _bridgeClass?.CallStatic("setEmbeddedWidthRatio", ratio);
    public void SetRect(int x, int y, int width, int height) => _bridgeClass?.CallStatic("setRect", x, y, width, height);
    public void Close() => _bridgeClass?.CallStatic("close");

    public void Update()
    {
        while (_eventQueue.TryDequeue(out var payload))
            EventReceived?.Invoke(payload);
    }

    public void Dispose()
    {
        try
        {
            _bridgeClass?.CallStatic("dispose");
        }
        catch (Exception error)
        {
            Log.Warning($"[VANTORA SDK] [AndroidWebViewNative] Dispose warning: {error.Message}");
        }
        _initialized = false;
        _bridgeClass = null;
    }

    void Enqueue(string payload)
    {
        if (payload.Length > 0)
            _eventQueue.Enqueue(payload);
    }

    sealed class AndroidBridgeReceiver : Component, IJavaMessageTarget
    {
        public Action<string>? OnPayloadReceived { get; set; }

        public void ReceiveMessage(string method, string text)
        {
            if (method == CALLBACK_METHOD)
                OnPayloadReceived?.Invoke(text);
        }
    }
}
