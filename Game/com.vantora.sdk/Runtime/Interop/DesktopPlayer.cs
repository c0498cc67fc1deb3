namespace Vantora.Interop;

using Vantora.FloatingButton;

/// <summary>
/// Stands in for the engine's player class on a desktop: there is an activity, and its window has no cut-outs but what the
/// game itself needs along the edges.
/// </summary>
public sealed class DesktopPlayer(Func<SafeAreaInsets>? taken = null) : IJavaStandIn
{
    readonly Activity _activity = new(taken);

    public object? Call(string method, object?[] args) => method switch
    {
        "currentActivity" => _activity,
        _ => throw new JavaException($"The player class has no '{method}'."),
    };

    sealed class Activity(Func<SafeAreaInsets>? taken) : IJavaStandIn
    {
        // The cut-out is asked for every frame while the account button shows: the answer must cost nothing.
        public object? Call(string method, object?[] args) => method switch
        {
            "getWindow" or "getDecorView" => this,
            "getRootWindowInsets" => taken == null ? null : this,
            "getDisplayCutout" => this,
            "getSafeInsetLeft" => (int)taken!().Left,
            "getSafeInsetTop" => (int)taken!().Top,
            "getSafeInsetRight" => (int)taken!().Right,
            "getSafeInsetBottom" => (int)taken!().Bottom,
            _ => throw new JavaException($"The activity has no '{method}'."),
        };
    }
}
