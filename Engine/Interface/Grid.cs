namespace Hollix;

using System.Numerics;

/// <summary>Equal cells, row by row.</summary>
public sealed class Grid : LayoutGroup
{
    [Authored] Vector2 cell = new(100);
    [Authored] int columns;
    [Authored] float rowSpacing = -1;
    [Authored] bool centresFullRows, fullRowsLast, widensCells;

    public Vector2 Cell { get => cell; set => Set(ref cell, value); }
    /// <summary>0 means as many as fit.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }
    /// <summary>The same as between columns, unless it is set.</summary>
    public float RowSpacing { get => rowSpacing < 0 ? Spacing : rowSpacing; set => Set(ref rowSpacing, value); }

    int ColumnsIn(float width) =>
        columns > 0 ? columns : Math.Max(1, (int)((width - Frame.X + Spacing + 0.01f) / (cell.X + Spacing)));

    float WidthOf(int count) => Frame.X + Math.Max(0, count * (cell.X + Spacing) - Spacing);

    /// <summary>What a row leaves over is shared by both sides, as if the row were full; a few items still begin at the left.</summary>
    public bool CentresFullRows { get => centresFullRows; set => Set(ref centresFullRows, value); }
    /// <summary>What a row leaves over makes its cells wider.</summary>
    public bool WidensCells { get => widensCells; set => Set(ref widensCells, value); }
    /// <summary>For what stands on the ground and grows upwards: the row that isn't full is the first, and lies over the end of the next.</summary>
    public bool FullRowsLast { get => fullRowsLast; set => Set(ref fullRowsLast, value); }

    protected override Need Width() =>
        columns > 0 ? Need.Fixed(WidthOf(Math.Min(columns, Items.Count))) : new Need(WidthOf(1), WidthOf(Items.Count));

    protected override Need Height(float width)
    {
        var inRow = ColumnsIn(width);
        var rows = (Items.Count + inRow - 1) / inRow;
        return Need.Fixed(Frame.Y + Math.Max(0, rows * (cell.Y + RowSpacing) - RowSpacing));
    }

    protected override void Place()
    {
        var inRow = ColumnsIn(Rect.Size.X);
        var cell = WidensCells ? this.cell with { X = (Rect.Size.X - Frame.X + Spacing) / inRow - Spacing } : this.cell;
        var left = Rect.Size.X - WidthOf(CentresFullRows ? inRow : Math.Min(inRow, Items.Count));
        var start = Padding.X + (WidensCells ? 0 : CentresFullRows || Align == ChildAlign.Center ? left / 2 : Align == ChildAlign.End ? left : 0);
        var free = FullRowsLast && Items.Count > inRow ? (inRow - Items.Count % inRow) % inRow : 0;
        for (var i = 0; i < Items.Count; i++)
            Put(Items[i], new Vector2(start + (i + free) % inRow * (cell.X + Spacing), Padding.Y + (i + free) / inRow * (cell.Y + RowSpacing)), cell);
    }
}
