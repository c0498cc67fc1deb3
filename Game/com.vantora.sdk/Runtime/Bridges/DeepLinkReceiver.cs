namespace Vantora.Runtime;

using Hollix;
using Vantora.Interop;

/// <summary>
/// Looks for links that came while nobody could hear them: the one the app was started with, and those that the device keeps.
/// They wait until the SDK is ready for them.
/// </summary>
public sealed class DeepLinkReceiver : Component
{
    public const string StoreClass = "com.vantora.sdk.deeplink.DeepLinkStore";
    const int ConsumeEveryNFrames = 15;

    static DeepLinkBridgeImpl? s_bridge;

    string _lastAbsoluteUrl = "";

    /// <summary>Runs once, after the first scene has loaded.</summary>
    public static void Initialize() => Scenes.Persistent.Add(new SceneObject("VantoraDeepLinkReceiver")).Add<DeepLinkReceiver>();

    /// <summary>From now on links are handed to this bridge; to none, they wait.</summary>
    public static void Bind(DeepLinkBridgeImpl? bridge) => s_bridge = bridge;

    protected override void WhenStarted() => Look();

    protected override void EachFrame()
    {
        if (FrameTime.Frame % ConsumeEveryNFrames == 0)
            Look();
    }

    protected override void WhenFocused(bool focused)
    {
        if (focused)
            Look();
    }

    void Look()
    {
        if (s_bridge is not { } bridge)
            return;
        TryConsumeAbsoluteUrl(bridge);
        TryConsumeAndroidPayload(bridge);
    }

    /// <summary>It stays readable for as long as the program runs, but counts once.</summary>
    void TryConsumeAbsoluteUrl(DeepLinkBridgeImpl bridge)
    {
        if (App.LaunchLink == _lastAbsoluteUrl)
            return;
        _lastAbsoluteUrl = App.LaunchLink;
        bridge.HandleDeepLinkMessage(_lastAbsoluteUrl);
    }

    static void TryConsumeAndroidPayload(DeepLinkBridgeImpl bridge)
    {
        string? link;
        try
        {
            using var activity = JavaRuntime.CurrentActivity();
            link = new JavaClass(StoreClass).CallStatic<string>("consume", activity);
        }
        catch (JavaException error)
        {
            Log.Warning($"[VANTORA SDK] DeepLink consume failed: {error.Message}");
            return;
        }
        bridge.HandleDeepLinkMessage(link);
    }
}
