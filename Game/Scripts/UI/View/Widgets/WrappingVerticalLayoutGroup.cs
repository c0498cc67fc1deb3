namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>Stacks its items in columns, from the right to the left: a new one begins when the last is full or reaches its limit.</summary>
public sealed class WrappingVerticalLayoutGroup : LayoutGroup
{
    sealed record Stack(List<RectTransform> Items)
    {
        public float Width, Height;
    }

    [Authored] int maxItemsPerColumn = 4;
    [Authored] float spacingVertical = 30.3f, spacingHorizontal = 10;
    /// <summary>0 makes a column as wide as its widest item.</summary>
    [Authored] float fixedColumnWidth;
    /// <summary>Items keep the size they have; else they get the size they ask for.</summary>
    [Authored] bool keepChildSizes;
    /// <summary>The columns end above it.</summary>
    [Authored, Optional] RectTransform? bottomLimit;
    [Authored] float bottomLimitMargin;
    float lastAvailableHeight = -1;

    public int MaxItemsPerColumn { get => maxItemsPerColumn; set => Set(ref maxItemsPerColumn, value); }
    public float SpacingVertical { get => spacingVertical; set => Set(ref spacingVertical, value); }
    public float SpacingHorizontal { get => spacingHorizontal; set => Set(ref spacingHorizontal, value); }

    Vector2 SizeOf(RectTransform item)
    {
        if (keepChildSizes) return item.Size;
        var width = Layout.Width(item).Wanted;
        return new Vector2(width, Layout.Height(item, width).Wanted);
    }

    float AvailableHeight
    {
        get
        {
            if (bottomLimit is not { Object.Active: true }) return float.MaxValue;
            var top = Rect.FromScreen(bottomLimit.ToScreen(new Vector2(bottomLimit.Min.X, bottomLimit.Max.Y)));
            return Rect.Max.Y - Padding.Y - top.Y - bottomLimitMargin;
        }
    }

    List<Stack> Columns()
    {
        var (columns, available) = (new List<Stack>(), AvailableHeight);
        foreach (var item in Items)
        {
            var size = SizeOf(item);
            if (columns.LastOrDefault() is not { } last || last.Height + spacingVertical + size.Y > available
                || (maxItemsPerColumn > 0 && last.Items.Count >= maxItemsPerColumn))
                columns.Add(last = new Stack([]));
            last.Height += size.Y + (last.Items.Count > 0 ? spacingVertical : 0);
            last.Width = fixedColumnWidth > 0 ? fixedColumnWidth : Math.Max(last.Width, size.X);
            last.Items.Add(item);
        }
        return columns;
    }

    protected override Need Width() => Columns() is var all ? Need.Fixed(all.Sum(c => c.Width) + spacingHorizontal * Math.Max(0, all.Count - 1)) : default;
    protected override Need Height(float width) => Need.Fixed(Columns().Select(c => c.Height).DefaultIfEmpty(0).Max());

    protected override void Place()
    {
        var right = Rect.Size.X - Padding.Z;
        foreach (var column in Columns())
        {
            var top = Padding.Y;
            foreach (var item in column.Items)
            {
                var size = SizeOf(item);
                Put(item, new Vector2(right - column.Width + (column.Width - size.X) / 2, top), size);
                top += size.Y + spacingVertical;
            }
            right -= column.Width + spacingHorizontal;
        }
    }

    protected override void AfterFrame()
    {
        if (bottomLimit == null) return;
        var available = AvailableHeight;
        if (MathF.Abs(available - lastAvailableHeight) <= 0.5f) return;
        lastAvailableHeight = available;
        Changed();
    }
}
