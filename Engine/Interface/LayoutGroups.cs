/*
 * Measures and places the children of a container, and sizes an object to its content or its
 * parent. A group adds up what its items want in Preferred, and Place later gives them anchors,
 * size and position through Put, from the size the rectangle has by then. Both walk Items anew, so
 * neither relies on results kept by the other. Setters place nothing themselves: a changed value
 * only queues the rectangle with Layout.Changed. LineGroup handles both directions with the same
 * arithmetic, while Grid works from one cell size and never measures its items.
 */
namespace Hollix;

using System.Numerics;

public enum ChildAlign { Start, Center, End, Stretch }

/// <summary>Places its children in their order; hidden ones take no room.</summary>
public abstract class LayoutGroup : Component
{
    [Authored] float spacing;
    [Authored] Vector4 padding;
    [Authored] ChildAlign align = ChildAlign.Start, cross = ChildAlign.Start;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get => padding; set => Set(ref padding, value); }
    /// <summary>Along the direction of the group.</summary>
    public ChildAlign Align { get => align; set => Set(ref align, value); }
    /// <summary>Across it.</summary>
    public ChildAlign Cross { get => cross; set => Set(ref cross, value); }

    protected void Set<T>(ref T field, T value)
    {
        // Writing the same value again queues no layout, so callers may set properties freely.
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        // Without an object or a RectTransform the value is only stored; WhenEnabled queues the
        // rectangle later.
        if (Object?.Transform is RectTransform rect) Layout.Changed(rect);
    }

    protected IEnumerable<RectTransform> Items
    {
        get
        {
            // Runs again at each enumeration, so Place copies the items to an array before it
            // indexes them. A child without a LayoutElement takes part.
            foreach (var child in Object.Children)
                if (child.ActiveSelf && child.Transform is RectTransform rect && child.Get<LayoutElement>() is null or { Ignored: false })
                    yield return (RectTransform)child.Transform;
        }
    }

    protected Vector2 Inner => Rect.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
    protected Vector2 Frame => new(Padding.X + Padding.Z, Padding.Y + Padding.W);

    public abstract Vector2 Preferred(float width);
    public abstract void Place();

    /// <summary>Puts an item at a distance from the upper left corner.</summary>
    protected void Put(RectTransform item, Vector2 at, Vector2 size)
    {
        // With both anchors on one point of the parent, its upper left corner, SizeDelta is the
        // size itself and doesn't follow the parent's.
        item.AnchorMin = item.AnchorMax = new Vector2(0, 1);
        item.SizeDelta = size;
        // The position is that of the pivot, and y grows upwards. An item of 100 x 40 with a
        // centred pivot, put at (10, 20), gets (60, -40).
        item.AnchoredPosition = new Vector2(at.X + size.X * item.Pivot.X, -at.Y - size.Y * (1 - item.Pivot.Y));
    }

    protected override void WhenEnabled() => Layout.Changed(Rect);
}

/// <summary>Side by side or one below the other.</summary>
public abstract class LineGroup : LayoutGroup
{
    protected abstract bool IsRow { get; }

    float Along(Vector2 v) => IsRow ? v.X : v.Y;
    float Across(Vector2 v) => IsRow ? v.Y : v.X;
    /// <summary>
    /// Turns a pair from Along and Across back into x and y, so the code below needs no case for
    /// each direction.
    /// </summary>
    Vector2 Make(float along, float across) => IsRow ? new Vector2(along, across) : new Vector2(across, along);

    public override Vector2 Preferred(float width)
    {
        float along = 0, across = 0;
        var count = 0;
        foreach (var item in Items)
        {
            var size = Layout.Preferred(item, IsRow ? width : width - Frame.X);
            along += Along(size);
            across = Math.Max(across, Across(size));
            count++;
        }
        // Gaps lie only between items: three of 50 with a spacing of 10 take 170 before padding.
        // An empty group wants just its padding.
        return Make(along + Spacing * Math.Max(0, count - 1), across) + Frame;
    }

    public override void Place()
    {
        var items = Items.ToArray();
        if (items.Length == 0) return;
        var inner = Inner;
        var sizes = new Vector2[items.Length];
        float used = Spacing * (items.Length - 1), grow = 0;
        for (var i = 0; i < items.Length; i++)
        {
            // Only a stretching column fixes the width of its items beforehand, so their height is
            // measured for that width; the others are measured without a limit.
            var across = Cross == ChildAlign.Stretch && !IsRow ? inner.X : float.PositiveInfinity;
            sizes[i] = Layout.Preferred(items[i], across);
            used += Along(sizes[i]);
            grow += items[i].Object.Get<LayoutElement>()?.Grow ?? 0;
        }
        // Negative when the items want more than there is; the shares below then take away instead
        // of adding.
        var left = Along(inner) - used;
        // Where items take up the rest themselves, the line begins at the edge.
        var at = grow > 0 || Align is ChildAlign.Start or ChildAlign.Stretch ? 0 : Align == ChildAlign.Center ? left / 2 : left;
        for (var i = 0; i < items.Length; i++)
        {
            var along = Along(sizes[i]);
            // With 90 left and growth of 1 and 2, the items gain 30 and 60.
            if (grow > 0) along += left * (items[i].Object.Get<LayoutElement>()?.Grow ?? 0) / grow;
            else if (Align == ChildAlign.Stretch) along += left / items.Length;
            var across = Cross == ChildAlign.Stretch ? Across(inner) : Across(sizes[i]);
            var beside = Cross switch
            {
                ChildAlign.Center => (Across(inner) - across) / 2, ChildAlign.End => Across(inner) - across, _ => 0,
            };
            Put(items[i], new Vector2(Padding.X, Padding.Y) + Make(at, beside), Make(along, across));
            at += along + Spacing;
        }
    }
}

public sealed class Row : LineGroup
{
    protected override bool IsRow => true;
}

public sealed class Column : LineGroup
{
    protected override bool IsRow => false;
}

/// <summary>Equal cells, row by row.</summary>
public sealed class Grid : LayoutGroup
{
    [Authored] Vector2 cell = new(100);
    [Authored] int columns;
    [Authored] float rowSpacing = -1;

    public Vector2 Cell { get => cell; set => Set(ref cell, value); }
    /// <summary>0 means as many as fit.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }
    /// <summary>
    /// A negative value means the same spacing as between columns.
    /// </summary>
    public float RowSpacing { get => rowSpacing < 0 ? Spacing : rowSpacing; set => Set(ref rowSpacing, value); }

    /// <summary>
    /// The last cell has no gap after it, so one spacing is added before dividing: 320 without
    /// padding, cells of 100 and a spacing of 10 give 330 / 110, three columns. The small extra
    /// keeps a rounding error from losing a column that just fits.
    /// </summary>
    int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - Frame.X + Spacing + 0.01f) / (Cell.X + Spacing)));

    public override Vector2 Preferred(float width)
    {
        var count = Items.Count();
        // An unlimited width can't be divided into columns, so the present width decides. Fewer
        // items than columns claim only the cells they fill.
        var columns = Math.Min(count, float.IsInfinity(width) && Columns == 0 ? ColumnsIn(Rect.Size.X) : ColumnsIn(width));
        // Rounds up: seven items in three columns need three rows.
        var rows = columns == 0 ? 0 : (count + columns - 1) / columns;
        return new Vector2(columns * (Cell.X + Spacing) - Spacing, rows * (Cell.Y + RowSpacing) - RowSpacing) + Frame;
    }

    public override void Place()
    {
        var columns = ColumnsIn(Rect.Size.X);
        var items = Items.ToArray();
        // Measured on the first row; a shorter last row starts at the same place and isn't aligned
        // by itself.
        var used = Math.Min(columns, items.Length) * (Cell.X + Spacing) - Spacing;
        var start = Align switch { ChildAlign.Center => (Inner.X - used) / 2, ChildAlign.End => Inner.X - used, _ => 0 };
        for (var i = 0; i < items.Length; i++)
            Put(items[i], new Vector2(
                Padding.X + start + i % columns * (Cell.X + Spacing), Padding.Y + i / columns * (Cell.Y + RowSpacing)), Cell);
    }
}

/// <summary>Makes its object as large as its content wants.</summary>
public sealed class ContentFitter : Component
{
    public bool Horizontal = true, Vertical = true;
    /// <summary>Text is wrapped at this width.</summary>
    public float MaxWidth = float.PositiveInfinity;

    internal void Fit()
    {
        // When the width is kept, the content is measured at that width, so the height matches it.
        var wanted = Layout.Preferred(Rect, Horizontal ? MaxWidth : Rect.Size.X);
        Rect.SetSize(new Vector2(Horizontal ? wanted.X : Rect.Size.X, Vertical ? wanted.Y : Rect.Size.Y));
    }
}

/// <summary>Keeps the shape of its object inside its parent, or covers the parent with it.</summary>
public sealed class AspectFitter : Component
{
    public float Aspect = 16f / 9;
    public bool Cover;

    internal void Fit()
    {
        if (Object.Parent?.Transform is not RectTransform parent) return;
        var wide = parent.Size.X / parent.Size.Y > Aspect;
        // For 16:9 in a parent of 2000 x 900, fitting inside takes the height and gives 1600 x
        // 900; covering takes the width and gives 2000 x 1125.
        Rect.SetSize(wide != Cover ? new Vector2(parent.Size.Y * Aspect, parent.Size.Y) : new Vector2(parent.Size.X, parent.Size.X / Aspect));
    }
}
