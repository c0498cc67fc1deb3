/*
 * Lays items out in one line, from the least and the wanted size of each. Width and Height answer
 * what the container needs; Place then computes again with the size it really got, widths first
 * because heights depend on them. Along the line Share divides the room among all items, while
 * across it each is fitted alone. Items must be up to date before any of this runs, which
 * LayoutGroup sees to by refilling the list first.
 */
namespace Hollix;

using System.Numerics;

/// <summary>
/// Side by side or one below the other. Room that is left goes to the items that grow; when there is too little, those that
/// can shrink do.
/// </summary>
public abstract class LineGroup : LayoutGroup
{
    protected abstract bool IsRow { get; }

    float Gaps => Spacing * Math.Max(0, Items.Count - 1);

    protected override Need Width() => IsRow ? Sum(Layout.Width) : Most(Layout.Width) + Frame.X;

    protected override Need Height(float width)
    {
        if (!IsRow) return Sum(item => Layout.Height(item, WidthInColumn(item, width)));
        var widths = Widths(width);
        var i = 0;
        // The counter relies on Most asking once for each item, in order.
        return Most(item => Layout.Height(item, widths[i++])) + Frame.Y;
    }

    Need Sum(Func<RectTransform, Need> of)
    {
        float least = 0, wanted = 0;
        foreach (var item in Items)
        {
            var need = of(item);
            (least, wanted) = (least + need.Least, wanted + need.Wanted);
        }
        // Includes gaps and padding, whereas Most leaves padding to its caller. The growth of
        // items isn't passed on.
        return new Need(least, wanted) + (Gaps + (IsRow ? Frame.X : Frame.Y));
    }

    Need Most(Func<RectTransform, Need> of)
    {
        float least = 0, wanted = 0;
        foreach (var item in Items)
        {
            var need = of(item);
            (least, wanted) = (Math.Max(least, need.Least), Math.Max(wanted, need.Wanted));
        }
        return new Need(least, wanted);
    }

    float WidthInColumn(RectTransform item, float width) => Across(Layout.Width(item), width - Frame.X);
    float Across(Need need, float room) =>
        Cross == ChildAlign.Stretch ? room : Math.Clamp(need.Wanted, need.Least, Math.Max(need.Least, room));

    float[] Widths(float width) => Share([.. Items.Select(Layout.Width)], width - Frame.X - Gaps);

    protected override void Place()
    {
        if (Items.Count == 0) return;
        var inner = Rect.Size - Frame;
        var widths = IsRow ? Widths(Rect.Size.X) : [.. Items.Select(item => WidthInColumn(item, Rect.Size.X))];
        var needs = new Need[Items.Count];
        for (var i = 0; i < needs.Length; i++) needs[i] = Layout.Height(Items[i], widths[i]);
        var heights = IsRow ? [.. needs.Select(n => Across(n, inner.Y))] : Share(needs, inner.Y - Gaps);

        var (along, across) = IsRow ? (widths, heights) : (heights, widths);
        // Whatever Share handed out is already in the sizes, so only room that nobody took moves
        // the start.
        var at = Start(Align, (IsRow ? inner.X : inner.Y) - Gaps - along.Sum());
        for (var i = 0; i < needs.Length; i++)
        {
            var beside = Start(Cross, (IsRow ? inner.Y : inner.X) - across[i]);
            var corner = IsRow ? new Vector2(at, beside) : new Vector2(beside, at);
            Put(Items[i], new Vector2(Padding.X, Padding.Y) + corner, new Vector2(widths[i], heights[i]));
            at += along[i] + Spacing;
        }
    }

    static float Start(ChildAlign align, float left) => align switch { ChildAlign.Center => left / 2, ChildAlign.End => left, _ => 0 };

    /// <summary>Everybody gets what it wants; the rest is shared by growth, a lack by how much each can give.</summary>
    float[] Share(Need[] needs, float room)
    {
        var left = room - needs.Sum(n => n.Wanted);
        var grow = needs.Sum(n => n.Grow);
        var give = needs.Sum(n => n.Wanted - n.Least);
        var sizes = new float[needs.Length];
        for (var i = 0; i < sizes.Length; i++)
        {
            var need = needs[i];
            sizes[i] = need.Wanted;
            // Growth goes before Stretch. In a lack, items wanting 100 and 60 with leasts of 40
            // and 60 get 70 and 60 in a room of 130: only the first can give. The limit at -give
            // stops each at its least, and the line may then overflow.
            if (left > 0 && grow > 0) sizes[i] += left * need.Grow / grow;
            else if (left > 0 && Align == ChildAlign.Stretch) sizes[i] += left / needs.Length;
            else if (left < 0 && give > 0) sizes[i] += Math.Max(left, -give) * (need.Wanted - need.Least) / give;
        }
        return sizes;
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
