namespace Hollix;

using System.Numerics;

/// <summary>Elements that place what lies in them, or show only a part of it.</summary>
static class ContainerElements
{
    public static SceneObject Group<T>(TemplateNode node) where T : LayoutGroup, new()
    {
        var made = node.Make();
        made.Add<T>();
        if (node.Text("size") != null || node.Text("fill") != null || node.Text("fit") != null) return made;
        // Without a size of its own it is as large as what it holds.
        var fitter = made.Add<ContentFitter>();
        var stretch = node.Text("stretch");
        (fitter.Horizontal, fitter.Vertical) = (stretch is not ("x" or "width"), stretch is not ("y" or "height"));
        return made;
    }

    /// <summary>The children are the content; a layout container among them decides how long it is.</summary>
    public static SceneObject Scroll(TemplateNode node)
    {
        var made = node.Make();
        var scroll = made.Add<ScrollView>();
        var area = made.Add<Image>();
        area.Color = Color.Clear;
        var direction = node.Text("direction", "vertical");
        (scroll.Horizontal, scroll.Vertical) = (direction is "horizontal" or "both", direction is "vertical" or "both");
        var viewport = new SceneObject("Viewport", made, rect: true);
        viewport.Add<RectClip>();
        viewport.Rect.Stretch();
        var content = new SceneObject(node.Text("content", "Content"), viewport, rect: true);
        LayoutGroup list = node.Text("layout", scroll.Horizontal ? "row" : "column") switch
        {
            "row" => content.Add<Row>(),
            "grid" => content.Add<Grid>(),
            _ => content.Add<Column>(),
        };
        list.Spacing = node.Number("spacing", 16);
        if (list is Grid grid)
        {
            grid.Cell = node.Pair("cell", new Vector2(100));
            grid.Columns = (int)node.Number("columns", 0);
            grid.CentresFullRows = grid.Columns == 0;
            grid.WidensCells = node.Flag("widensCells", false);
        }
        else if (scroll.Vertical && !scroll.Horizontal) list.Cross = ChildAlign.Stretch;
        var padding = node.Read("padding", t => ValueReader.Numbers(t, 4), [0, 0, 0, 0]);
        list.Padding = new Vector4(padding[0], padding[1], padding[2], padding[3]);
        var fitter = content.Add<ContentFitter>();
        (fitter.Horizontal, fitter.Vertical) = (scroll.Horizontal, scroll.Vertical);
        (content.Rect.AnchorMin, content.Rect.AnchorMax, content.Rect.Pivot) = scroll.Horizontal
            ? (new Vector2(0, 0), new Vector2(0, 1), new Vector2(0, 0.5f)) : (new Vector2(0, 1), new Vector2(1, 1), new Vector2(0.5f, 1));
        content.Rect.SizeDelta = Vector2.Zero;
        scroll.Content = content.Rect;
        if (node.Flag("bar", false)) AddBar(node, scroll, viewport);
        node.Content = content;
        return made;
    }

    static void AddBar(TemplateNode node, ScrollView scroll, SceneObject viewport)
    {
        const float width = 12, room = 20;
        var isUpright = scroll.Vertical;
        var track = node.Paint("bar", scroll.Object, "scroll-track", catches: true).Rect;
        (track.AnchorMin, track.AnchorMax, track.Pivot) = isUpright
            ? (new Vector2(1, 0), Vector2.One, new Vector2(1, 0.5f)) : (Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));
        (track.SizeDelta, track.AnchoredPosition) = (isUpright ? new Vector2(width, 0) : new Vector2(0, width), Vector2.Zero);
        viewport.Rect.Stretch(right: isUpright ? room : 0, bottom: isUpright ? 0 : room);
        scroll.BarRoom = room;
        scroll.Thumb = node.Paint("thumb", track.Object, "scroll-thumb", catches: true).Rect;
    }
}
