namespace Hollix;

using System.Numerics;

/// <summary>Something that knows how large it would like to be.</summary>
public interface ILayoutElement
{
    Vector2 Preferred(float width);
}

/// <summary>Brings layout containers up to date, once a frame and on request. What didn't change costs nothing.</summary>
public static class Layout
{
    static readonly HashSet<RectTransform> changed = [];
    static bool isRunning;

    internal static void Changed(RectTransform rect)
    {
        if (!isRunning) changed.Add(rect);
    }

    /// <summary>Everything that changed since the last time gets its final place and size now.</summary>
    public static void Run()
    {
        if (changed.Count == 0) return;
        var roots = new HashSet<RectTransform>();
        foreach (var rect in changed)
            if (rect.Object is { IsAlive: true } && TopContainer(rect) is { } top) roots.Add(top);
        var touched = changed.ToArray();
        changed.Clear();
        isRunning = true;
        foreach (var root in roots) Arrange(root);
        isRunning = false;
        foreach (var rect in touched) TellResized(rect);
    }

    static RectTransform? TopContainer(RectTransform rect)
    {
        RectTransform? top = null;
        for (SceneObject? at = rect.Object; at is { Transform: RectTransform own }; at = at.Parent)
        {
            if (at.Get<LayoutGroup>() != null || at.Get<ContentFitter>() != null || at.Get<AspectFitter>() != null) top = own;
            else if (top != null && at != rect.Object) break;
        }
        return top;
    }

    /// <summary>Sizes from the inside out, places from the outside in.</summary>
    public static void Arrange(RectTransform rect)
    {
        rect.Object.Get<AspectFitter>()?.Fit();
        rect.Object.Get<ContentFitter>()?.Fit();
        rect.Object.Get<LayoutGroup>()?.Place();
        foreach (var child in rect.Object.Children)
            if (child.ActiveSelf && child.Transform is RectTransform inner) Arrange(inner);
    }

    /// <summary>What an object would like to be: as it says itself, else as its content needs, else as it is.</summary>
    public static Vector2 Preferred(RectTransform rect, float width = float.PositiveInfinity)
    {
        if (rect.Object.Get<LayoutElement>() is { } fixedSize)
        {
            var natural = fixedSize.Width >= 0 && fixedSize.Height >= 0 ? default : Natural(rect, width);
            return new Vector2(fixedSize.Width >= 0 ? fixedSize.Width : natural.X, fixedSize.Height >= 0 ? fixedSize.Height : natural.Y);
        }
        return Natural(rect, width);
    }

    static Vector2 Natural(RectTransform rect, float width)
    {
        if (rect.Object.Get<LayoutGroup>() is { } group) return group.Preferred(width);
        if (rect.Object.Get<ContentFitter>() != null && rect.Object.Get<Label>() is { } label) return label.PreferredSize(width);
        return rect.Object.Get<ILayoutElement>()?.Preferred(width) ?? rect.Size;
    }

    static void TellResized(RectTransform rect)
    {
        foreach (var component in rect.Object.All<Component>(includeInactive: false))
            if (component.IsAwake && component.SizeSeen != component.SizeNow)
            {
                component.SizeSeen = component.SizeNow;
                component.RunResized();
            }
    }

    internal static void Reset()
    {
        changed.Clear();
    }
}

/// <summary>Overrides what an object would like to be; a negative number leaves it to the object.</summary>
public sealed class LayoutElement : Component
{
    public float Width = -1, Height = -1;
    /// <summary>Takes this share of the room that is left.</summary>
    public float Grow;
    /// <summary>Not placed by its container.</summary>
    public bool Ignored;
}
