/*
 * Builds a window, or a ribbon on its own, as scene objects from a template node and the theme's
 * window style. Window puts the ground into the parent, makes its own object, paints shadow and
 * frame, and then adds ribbon and close button where the node asks for them. These parts go
 * through Aside, so that a layout on the window passes over them. KeyWindow is handed the ribbon
 * and the button, and Entrance the theme's motions for coming and leaving.
 */
namespace Hollix;

using System.Numerics;

/// <summary>Windows and what is fixed to them. Frames, places and motion come from the theme.</summary>
static class WindowElements
{
    /// <summary>
    /// Space kept between ribbon and close button. The ribbon is centred, so what the button takes
    /// on the right is taken off on both sides: with a window 600 wide and a ClosePlace.X of -40,
    /// the ribbon may be 600 + 2 * (-40 - 6) = 508 wide. It then ends 254 from the middle, and the
    /// button begins at 260.
    /// </summary>
    const float RibbonGap = 6;

    /// <summary>A frame with its shadow; title and close button when asked for.</summary>
    public static SceneObject Window(TemplateNode node)
    {
        var look = Theme.Current.Window;
        // Comes before the window is made, so that the ground stands ahead of it in the parent and
        // lies behind it.
        AddGround(node, look);
        var made = node.Make();
        var keys = made.Add<KeyWindow>();
        keys.Asks = true;
        var beyond = look.ShadowBeyond;
        // The negative distances let the shadow reach out beyond the window's edges. It is painted
        // before the frame, which covers its middle.
        Aside(node.Paint("shadow", made, look.Shadow)).Stretch(-beyond.X, -beyond.Y, -beyond.Z, -beyond.W);
        Aside(node.Paint("frame", made, node.Text("frame", look.Frame), catches: true)).Stretch();
        made.Rect.AnchorMin = made.Rect.AnchorMax = made.Rect.Pivot = new Vector2(0.5f);
        made.Rect.AnchoredPosition = Vector2.Zero;
        node.IsPlaced = true;
        // Either attribute brings a ribbon, so there can be one without a title.
        if (node.Text("title") is not null || node.Text("ribbon") is not null) keys.Title = AddRibbon(node, made, look);
        if (node.Element.Attribute("close") != null) keys.CloseButton = AddClose(node, made, look);
        if (node.Element.Attribute("size") != null) made.Add<InScreen>();
        // Two motions feed one Entrance; the ease is taken from "windowIn" alone.
        var (entrance, comes, leaves) = (made.Add<Entrance>(), Theme.Current.Motion("windowIn"), Theme.Current.Motion("windowOut"));
        (entrance.Seconds, entrance.Ease, entrance.ScaleFrom) = (comes.Seconds, comes.Ease, comes.ScaleFrom);
        (entrance.LeaveSeconds, entrance.ScaleTo) = (leaves.Seconds, leaves.ScaleTo);
        return made;
    }

    /// <summary>What lies between the window and all else: a panel, which fills its place, has another one than a popup.</summary>
    static void AddGround(TemplateNode node, WindowStyle look)
    {
        // The node's own ground wins. Without one, the mere presence of "fill" chooses the panel's
        // ground, whatever its value.
        var ground = node.Text("ground", node.Element.Attribute("fill") != null ? look.PanelGround : look.Ground);
        // It may stand there already, with something between the two.
        if (ground == "none" || node.Element.ElementsBeforeSelf("Use").Any(e => (string?)e.Attribute("template") == ground)) return;
        // When there is neither a template nor a reason, the window is built without a ground and
        // no error is reported.
        if (Templates.Inner(ground, out var reason) is { } original) original.Copy(node.Parent);
        else if (reason.Length > 0) node.Builder.Error(node.Element, reason);
    }

    /// <summary>A window may lay out its content; its frame stays out of that.</summary>
    static RectTransform Aside(Component part)
    {
        part.Object.Add<LayoutElement>().Ignored = true;
        return part.Rect;
    }

    static Button AddClose(TemplateNode node, SceneObject window, WindowStyle look)
    {
        var style = Theme.Current.Buttons[look.CloseButton].Look;
        var face = node.Paint("close", window, style.Frame, catches: true);
        var button = (Button)face.Object.Add(Templates.NewButton());
        (button.Look, button.Target) = (style, face);
        var icon = node.Paint("icon", face.Object, look.CloseIcon).Rect;
        (icon.SizeDelta, icon.AnchoredPosition) = (new Vector2(look.CloseIconSize), new Vector2(0, 2));
        // The button's upper left corner hangs on the window's upper right one, so ClosePlace.X is
        // where its left edge begins. The greatest width in AddRibbon counts on this. A face
        // without a sprite gets 56 by 60.
        var place = Aside(face);
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.One, Vector2.One, new Vector2(0, 1));
        (place.SizeDelta, place.AnchoredPosition) = (face.Sprite?.Size ?? new Vector2(56, 60), look.ClosePlace);
        node.Bind(face.Object, "close", button.Bind);
        if (node.Text("closeWith") is { } component) node.Builder.Add(node.Element, face.Object, component);
        return button;
    }

    static RectTransform AddRibbon(TemplateNode node, SceneObject window, WindowStyle look)
    {
        // "true" asks for the theme's ribbon, as does a title alone; any other text names the
        // frame itself.
        var own = node.Text("ribbon") is { } frame and not "true" ? frame : look.Ribbon;
        var ribbon = node.Paint("ribbon", window, own, catches: true).Object;
        ribbon.Rect.AnchorMin = ribbon.Rect.AnchorMax = ribbon.Rect.Pivot = new Vector2(0.5f, 1);
        (ribbon.Rect.SizeDelta, ribbon.Rect.AnchoredPosition) = (look.RibbonSize, new Vector2(0, look.RibbonAbove));
        // As wide as its text, but never small.
        var row = Aside(ribbon.Require<Image>()).Object.Add<Row>();
        (row.Padding, row.Cross) = (look.RibbonPadding, ChildAlign.Stretch);
        var fitter = ribbon.Add<ContentFitter>();
        // Only the width follows the text; the height stays that of RibbonSize.
        fitter.Vertical = false;
        // A long title gets smaller before it slides under the close button.
        if (node.Element.Attribute("close") != null && node.Text("size") != null && node.Text("fit") != "width")
            fitter.MaxWidth = node.Pair("size", default).X + 2 * (look.ClosePlace.X - RibbonGap);
        var title = new SceneObject("titleText", ribbon, rect: true);
        var label = title.Add<Label>();
        // The theme's style goes first, so that the settings below have the last word.
        Theme.Current.Style(label, Theme.Current.Texts["ribbon"]);
        (label.Align, label.AutoSize, label.CatchesPointer) = (TextAlign.Center, true, false);
        // The row adds its padding around the label, so the label's least width is the ribbon's
        // without it: 300 with 40 on either side leaves 220.
        var least = node.Number("ribbonWidth", look.RibbonSize.X) - look.RibbonPadding.X - look.RibbonPadding.Z;
        (label.Wrap, title.Add<LayoutElement>().MinWidth) = (false, least);
        if (node.Text("title") is { Length: > 0 } key) node.Write(label, key);
        return ribbon.Rect;
    }

    /// <summary>
    /// A ribbon as an element of its own: it has the theme's fixed size, and neither label nor
    /// fitter.
    /// </summary>
    public static SceneObject Ribbon(TemplateNode node)
    {
        var (made, look) = (node.Make(), Theme.Current.Window);
        node.Paint(made, look.Ribbon, catches: true);
        made.Rect.SizeDelta = look.RibbonSize;
        return made;
    }
}
