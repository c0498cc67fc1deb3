namespace Hollix;

/// <summary>
/// Named switches between the pointer and a part of the game. Several may hold one off; it works again when all let go.
/// </summary>
public static class Receivers
{
    public const string MainUi = "MainUi", MapObjects = "MapObjects", MapUi = "MapUi", Overlay = "Overlay";

    static readonly HashSet<(string Receiver, object Holder)> held = [];

    public static void Block(string receiver, object holder) => held.Add((receiver, holder));
    public static void Release(string receiver, object holder) => held.Remove((receiver, holder));

    public static bool IsOpen(string receiver)
    {
        foreach (var (blocked, holder) in held)
            if (blocked == receiver && holder is not Component { IsAlive: false }) return false;
        return true;
    }

    internal static void Reset() => held.Clear();
}
