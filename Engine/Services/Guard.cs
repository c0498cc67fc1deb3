namespace Hollix;

/// <summary>The border between the engine's loop and everybody's code: an error is logged with its place and the loop goes on.</summary>
public static class Guard
{
    public static bool Run(object owner, string what, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(owner is string name ? $"[{name}] {what}" : $"[{owner.GetType().Name}] {what} hook{PlaceOf(owner)}", error);
            return false;
        }
    }

    static string PlaceOf(object owner) => owner is Component { Object: { } at } ? $" on '{at.Path}'" : "";
}
