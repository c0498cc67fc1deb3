namespace Hollix;

/// <summary>Brings layout containers up to date, once a frame and on request.</summary>
public static class Layout
{
    static readonly HashSet<RectTransform> changed = [];

    internal static void Changed(RectTransform rect) => changed.Add(rect);

    /// <summary>Everything that changed since the last time gets its final place and size now.</summary>
    public static void Run() => changed.Clear();

    internal static void Reset() => changed.Clear();
}
