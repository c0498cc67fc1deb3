namespace Hollix;

using System.Numerics;

public enum ChildAlign { Start, Center, End, Stretch }

/// <summary>
/// Places its children in their order; hidden ones take no room. A kind of container says how large it wants to be, then puts
/// each item where it belongs.
/// </summary>
public abstract class LayoutGroup : Component
{
    [Authored] float spacing;
    [Authored] Vector4 padding;
    [Authored] ChildAlign align = ChildAlign.Start, cross = ChildAlign.Start;

    readonly List<RectTransform> items = [];
    Need? width, height;
    float heightFor;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get => padding; set => Set(ref padding, value); }
    /// <summary>Along the direction of the group.</summary>
    public ChildAlign Align { get => align; set => Set(ref align, value); }
    /// <summary>Across it.</summary>
    public ChildAlign Cross { get => cross; set => Set(ref cross, value); }

    /// <summary>What it places, in order.</summary>
    public IReadOnlyList<RectTransform> Items => items;
    /// <summary>What padding takes of the size.</summary>
    protected Vector2 Frame => new(padding.X + padding.Z, padding.Y + padding.W);

    protected abstract Need Width();
    /// <summary>When it is so wide.</summary>
    protected abstract Need Height(float width);
    /// <summary>The group has its final size.</summary>
    protected abstract void Place();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>It has to be laid out again.</summary>
    protected void Changed()
    {
        if (Object?.Transform is RectTransform rect) Layout.Changed(rect);
    }

    /// <summary>Puts the upper left corner of an item so far right and down from that of the group.</summary>
    protected static void Put(RectTransform item, Vector2 at, Vector2 size) => item.PutByParent(at, size);
    protected static void Put(RectTransform item, Vector2 at) => item.PutByParent(at, item.Natural);

    internal Need NeededWidth
    {
        get
        {
            if (width is { } known) return known;
            FindItems();
            width = known = Width();
            return known;
        }
    }

    internal Need NeededHeight(float forWidth)
    {
        if (height is { } known && heightFor == forWidth) return known;
        FindItems();
        heightFor = forWidth;
        height = known = Height(forWidth);
        return known;
    }

    internal void PlaceItems()
    {
        FindItems();
        Place();
    }

    internal void Forget() => width = height = null;

    void FindItems()
    {
        items.Clear();
        foreach (var child in Object.Children)
            if (child.ActiveSelf && child.Transform is RectTransform { Wish: null or { Ignored: false } } rect)
            {
                rect.KeepNatural();
                items.Add(rect);
            }
    }

    protected override void WhenEnabled()
    {
        Rect.Group = this;
        Forget();
        Changed();
    }

    protected override void WhenDisabled() => Rect.Group = null;
}
