namespace Vantora.Interop;

/// <summary>
/// Stands in for the engine's player class on a desktop: there is an activity, and its window has no cut-outs.
/// </summary>
public sealed class DesktopPlayer : IJavaStandIn
{
    readonly Activity _activity = new();

    public object? Call(string method, object?[] args) => method switch
    {
        "currentActivity" => _activity,
        _ => throw new JavaException($"The player class has no '{method}'."),
    };

    sealed class Activity : IJavaStandIn
    {
        // The cut-out is asked for every frame while the account button shows: the answer must cost nothing.
        public object? Call(string method, object?[] args) => method switch
        {
            "getWindow" or "getDecorView" => this,
            "getRootWindowInsets" => null,
            _ => throw new JavaException($"The activity has no '{method}'."),
        };
    }
}
