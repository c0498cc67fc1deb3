/*
 * Holds the life cycle of the manager: Instance finds or makes it, WhenCreated builds the host
 * shell, EachFrame drives shell and analytics, and WhenDestroyed takes everything down. Dispose
 * just destroys the object; the clean-up itself stands in WhenDestroyed, so it also runs when the
 * object is destroyed another way. Core and analytics adapter may be null before the start and
 * after the end, hence the null-conditional calls.
 */
namespace Vantora;

using Hollix;
using Vantora.Analytics;
using Vantora.Core;
using Vantora.Runtime;

/// <summary>
/// The game's one way to the platform. Its object outlives every scene; all of it belongs to the main thread.
/// </summary>
public sealed partial class SdkManager : Component, ISdkManager, IDisposable
{
    public const string SDK_NAME = "VANTORA SDK";
    public const string SDK_VERSION = "v2.2.4";
    const string TAG = "[VANTORA SDK]";

    static SdkManager? s_instance;

    readonly HollixSdkInputState _inputState = new();
    HollixSdkHostShell? _hostShell;
    AnalyticsAdapter? _analyticsAdapter;
    SdkCore? _core;
    SdkUserProfile _user;
    bool _isInitializing;
    bool _isInitialized;
    bool _isDisposed;

    /// <summary>The live manager, found or made.</summary>
    public static ISdkManager Instance
    {
        get
        {
            // A destroyed or disposed manager fails the pattern, as null does, and is replaced.
            if (s_instance is not { IsAlive: true, _isDisposed: false })
                s_instance = Scenes.Find<SdkManager>() ?? Scenes.Persistent.Add(new SceneObject(SDK_NAME)).Add<SdkManager>();
            return s_instance;
        }
    }

    public static bool IsEnabled => true;

    public bool IsInitialized => _isInitialized && _core != null;

    /// <summary>Ends the SDK. The next look for an instance makes a new one.</summary>
    public void Dispose() => Object.Destroy();

    protected override void WhenCreated()
    {
        HollixMainThreadDispatcher.CaptureCurrentContext();
        _hostShell = new HollixSdkHostShell(this, OpenAccountPage, CloseWebView);
    }

    protected override void EachFrame()
    {
        _hostShell?.Update(_isInitialized, IsAuthenticated);
        _analyticsAdapter?.Update();
    }

    protected override void WhenFocused(bool focused) => _analyticsAdapter?.SetApplicationVisible(focused);
    protected override void WhenPaused(bool paused) => _analyticsAdapter?.SetApplicationVisible(!paused);

    protected override void WhenDestroyed()
    {
        Log.Info($"{TAG} Dispose starting.");
        // Set first, so that Instance no longer hands out this object while it is being taken
        // down.
        _isDisposed = true;
        _isInitialized = false;
        // Has to run before DropCore, which sets the _core passed here to null.
        _inputState.ClearGameAccountId(_core);
        (_isFloatingActionButtonVisible, _isFloatingActionButtonLocked, _floatingActionButtonStyle) = (true, false, default);
        DropCore();
        _analyticsAdapter?.Dispose();
        _analyticsAdapter = null;
        _user = default;
        _hostShell?.Dispose();
        _hostShell = null;
        Log.Info($"{TAG} Dispose completed.");
    }

    void DropCore()
    {
        // IsInitialized is already false while the core's own Dispose runs, so an event raised
        // then starts no synchronization.
        _isInitialized = false;
        _core?.Dispose();
        _core = null;
    }

    void CloseWebView() => _core?.CloseWebView();
}
