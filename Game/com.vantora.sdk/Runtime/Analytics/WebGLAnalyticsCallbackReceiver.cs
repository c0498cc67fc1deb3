namespace Vantora.Analytics;

using System.Collections.Concurrent;
using Hollix;
using Vantora.Interop;

/// <summary>Where the page's messages arrive: from any thread, and on to the listeners in the next frame.</summary>
public sealed class WebGLAnalyticsCallbackReceiver : Component, IJavaMessageTarget
{
    static readonly ConcurrentQueue<string> s_messages = [];

    public event Action<string>? MessageReceived;

    /// <summary>The page calls this by name.</summary>
    public void HandleAnalyticsCallback(string message)
    {
        Log.Info("[VANTORA SDK] WebGL analytics callback received.");
        s_messages.Enqueue(message);
    }

    void IJavaMessageTarget.ReceiveMessage(string method, string text)
    {
        if (method == nameof(HandleAnalyticsCallback))
            HandleAnalyticsCallback(text);
    }

    protected override void EachFrame()
    {
        while (s_messages.TryDequeue(out var message))
        {
            Log.Info("[VANTORA SDK] WebGL analytics callback dispatched.");
            MessageReceived?.Invoke(message);
        }
    }
}
