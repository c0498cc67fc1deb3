namespace Hollix;

/// <summary>
/// How large something wants to be along one direction: what it needs at least, what it would like, and which share it takes
/// of the room that is left.
/// </summary>
public readonly record struct Need(float Least, float Wanted, float Grow = 0)
{
    public static Need Fixed(float size) => new(size, size);
    public static Need operator +(Need need, float more) => need with { Least = need.Least + more, Wanted = need.Wanted + more };
}

/// <summary>Something whose content says how large it would like to be: a label, for one.</summary>
public interface ILayoutElement
{
    /// <summary>The size it takes when it may be so wide.</summary>
    System.Numerics.Vector2 Preferred(float width);
    /// <summary>It may get less without being spoilt.</summary>
    bool CanShrink => false;
}

/// <summary>
/// Brings containers up to date, once a frame and on request: widths first, then the heights that follow from them. Only what
/// changed is touched; a screen that stands still costs nothing.
/// </summary>
public static class Layout
{
    /// <summary>Limits hooks that answer each new size with another one: they would go on for ever.</summary>
    const int MostRounds = 8;

    static List<RectTransform> changed = [], spare = [];
    static readonly List<RectTransform> tops = [];
    static bool isArranging, sizesChanged;

    /// <summary>Everything that changed gets its final place and size now; then the resized hooks run.</summary>
    public static void Run()
    {
        if (isArranging) return;
        for (var round = 0; round < MostRounds && (changed.Count > 0 || sizesChanged); round++)
        {
            ArrangeChanged();
            if (!sizesChanged) continue;
            sizesChanged = false;
            Scenes.FrameList.RunResized();
        }
    }

    /// <summary>The size, content or children of a rectangle changed.</summary>
    internal static void Changed(RectTransform rect)
    {
        if (rect.IsQueued || !rect.Object.Active || !(rect.IsContainer || rect.Parent is RectTransform { Group: not null })) return;
        rect.IsQueued = true;
        changed.Add(rect);
    }

    internal static void SizesChanged() => sizesChanged = true;

    static void ArrangeChanged()
    {
        isArranging = true;
        while (changed.Count > 0)
        {
            (changed, spare) = (spare, changed);
            foreach (var rect in spare)
            {
                rect.IsQueued = false;
                if (rect.Object.Active && TopOf(rect) is { } top) tops.Add(top);
            }
            spare.Clear();
            foreach (var top in tops)
                if (top.IsStale) Arrange(top);
            tops.Clear();
        }
        isArranging = false;
    }

    /// <summary>The outermost container that a change reaches; on the way up all forget what they knew.</summary>
    static RectTransform? TopOf(RectTransform rect)
    {
        RectTransform? top = null;
        for (var at = rect; ; at = (RectTransform)at.Parent!)
        {
            if (at.IsContainer)
            {
                at.Group?.Forget();
                at.IsStale = true;
                top = at;
            }
            if (!at.IsPlacedByParent) return top;
        }
    }

    static void Arrange(RectTransform rect)
    {
        rect.IsStale = false;
        if (!rect.IsPlacedByParent && rect.Fitter is { } fitter) Guard.Run(fitter, "layout", fitter.Fit);
        if (rect.Group is not { } group) return;
        Guard.Run(group, "layout", group.PlaceItems);
        foreach (var item in group.Items)
            if (item.IsStale) Arrange(item);
    }

    // ---- what containers ask

    /// <summary>As its layout element says, else as its content needs, else as large as it was made.</summary>
    public static Need Width(RectTransform item)
    {
        if (item.Wish is { Width: >= 0 } set) return new Need(set.MinWidth >= 0 ? set.MinWidth : set.Width, set.Width, set.Grow);
        var need = item.Group?.NeededWidth ?? Content(item, float.PositiveInfinity, vertical: false) ?? Need.Fixed(item.Natural.X);
        if (item.Fitter is ContentFitter { MaxWidth: var most } && need.Wanted > most) need = new Need(Math.Min(need.Least, most), most);
        return With(need, item.Wish?.MinWidth ?? -1, item.Wish?.Grow ?? 0);
    }

    public static Need Height(RectTransform item, float width)
    {
        if (item.Wish is { Height: >= 0 } set) return new Need(set.MinHeight >= 0 ? set.MinHeight : set.Height, set.Height, set.Grow);
        var need = item.Group?.NeededHeight(width) ?? Content(item, width, vertical: true) ?? Need.Fixed(item.Natural.Y);
        return With(need, item.Wish?.MinHeight ?? -1, item.Wish?.Grow ?? 0);
    }

    static Need? Content(RectTransform item, float width, bool vertical)
    {
        if (item.Object.Get<ILayoutElement>() is not { } content) return null;
        var size = content.Preferred(width);
        // Whole units: text that gets exactly its width must not be wrapped by a rounding error.
        var wanted = MathF.Ceiling(vertical ? size.Y : size.X);
        return new Need(content.CanShrink ? 0 : wanted, wanted);
    }

    static Need With(Need need, float least, float grow) =>
        least < 0 ? need with { Grow = grow } : new Need(least, Math.Max(least, need.Wanted), grow);

    internal static void Reset()
    {
        changed.Clear();
        tops.Clear();
        isArranging = sizesChanged = false;
    }
}
