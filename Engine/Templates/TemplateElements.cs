namespace Hollix;

using System.Numerics;

/// <summary>What each element of a template is made of. A new element is a new line in the table.</summary>
static class TemplateElements
{
    public static readonly Dictionary<string, Func<TemplateNode, SceneObject?>> Known = new()
    {
        ["Node"] = node => node.Make(),
        ["Image"] = Image,
        ["Icon"] = Image,
        ["Frame"] = Frame,
        ["Card"] = Frame,
        ["Label"] = Label,
        ["Button"] = Button,
        ["Slider"] = node => Slider(node, withKnob: true),
        ["Bar"] = node => Slider(node, withKnob: false),
        ["Toggle"] = Toggle,
        ["Input"] = Input,
        ["Clip"] = node =>
        {
            var made = node.Make();
            made.Add<RectClip>();
            return made;
        },
        ["Row"] = node => Group<Row>(node),
        ["Column"] = node => Group<Column>(node),
        ["Grid"] = node => Group<Grid>(node),
        ["Scroll"] = Scroll,
        ["Window"] = Window,
        ["Ribbon"] = Ribbon,
        ["Use"] = Use,
    };

    static SceneObject Image(TemplateNode node)
    {
        var made = node.Make();
        var image = made.Add<Image>();
        image.Sprite = node.Sprite(node.Text("sprite"));
        image.CatchesPointer = node.Flag("catches", false);
        if (image.Sprite is { } sprite) made.Rect.SizeDelta = sprite.Size;
        return made;
    }

    static SceneObject Frame(TemplateNode node)
    {
        var made = node.Make();
        var image = made.Add<Image>();
        image.Sprite = node.Sprite(node.Text("frame", "card"));
        image.KeepAspect = false;
        return made;
    }

    static SceneObject Label(TemplateNode node)
    {
        var made = node.Make();
        var label = made.Add<Label>();
        if (node.TextStyle(node.Text("style", "body")) is { } style) Theme.Current.Style(label, style);
        label.CatchesPointer = false;
        label.AutoSize = true;
        node.Write(label);
        made.Rect.SizeDelta = new Vector2(200, label.LineHeight);
        return made;
    }

    static SceneObject Button(TemplateNode node)
    {
        var made = node.Make();
        var button = (Button)made.Add(Templates.NewButton());
        var styleName = node.Text("style", "primary");
        if (styleName == "none")
        {
            // A button without a face of its own: whatever lies inside is its look.
            var area = made.Add<Image>();
            area.Color = Color.Clear;
        }
        else if (Theme.Current.Buttons.TryGetValue(styleName, out var style))
        {
            var face = made.Add<Image>();
            face.Sprite = node.Sprite(style.Look.Frame);
            face.KeepAspect = false;
            (button.Look, button.Target) = (style.Look, face);
            made.Rect.SizeDelta = styleName == "round" ? new Vector2(64) : new Vector2(240, 64);
            Face(node, made, style);
        }
        else node.Builder.Error(node.Element, $"There is no button style '{styleName}'.");
        BindButton(node, made, button);
        return made;
    }

    static void BindButton(TemplateNode node, SceneObject made, Button button)
    {
        node.Bind(made, "click", button.Bind);
        node.Bind(made, "press", button.BindPressed);
        node.Bind(made, "release", button.BindReleased);
        if (node.Element.Attribute("hold") != null) node.Bind(made, "hold", made.GetOrAdd<Hold>().Bind);
    }

    /// <summary>Icon and caption; the face ends 6 above the frame.</summary>
    static void Face(TemplateNode node, SceneObject made, ButtonStyle style)
    {
        var icon = node.Text("icon");
        var hasText = node.Element.Attribute("text") != null || node.Element.Attribute("key") != null;
        if (icon != null)
        {
            var picture = new SceneObject("icon", made, rect: true);
            var image = picture.Add<Image>();
            (image.Sprite, image.CatchesPointer) = (node.Sprite(icon), false);
            var size = node.Number("iconSize", hasText ? 40 : 36);
            picture.Rect.SizeDelta = new Vector2(size);
            picture.Rect.AnchorMin = picture.Rect.AnchorMax = new Vector2(hasText ? 0 : 0.5f, 0.5f);
            picture.Rect.AnchoredPosition = new Vector2(hasText ? 20 + size / 2 : 0, 3);
        }
        if (!hasText) return;
        var caption = new SceneObject("caption", made, rect: true);
        var label = caption.Add<Label>();
        Theme.Current.Style(label, node.Text("textStyle") is { } other && node.TextStyle(other) is { } own ? own with { Colour = style.Text.Colour } : style.Text);
        (label.Align, label.AutoSize, label.CatchesPointer) = (TextAlign.Center, true, false);
        node.Write(label);
        caption.Rect.Stretch(icon != null ? 64 : 16, 0, 16, 6);
    }

    static SceneObject Slider(TemplateNode node, bool withKnob)
    {
        var made = node.Make();
        var slider = made.Add<Slider>();
        var track = made.Add<Image>();
        (track.Sprite, track.KeepAspect) = (node.Sprite(node.Text("track", withKnob ? "slider-track" : "progress-track")), false);
        track.CatchesPointer = withKnob;
        var fill = new SceneObject("fill", made, rect: true);
        var bar = fill.Add<Image>();
        (bar.Sprite, bar.KeepAspect, bar.CatchesPointer) = (node.Sprite(node.Text("frame", withKnob ? "slider-fill" : "progress-fill")), false, false);
        slider.Fill = fill.Rect;
        made.Rect.SizeDelta = new Vector2(400, track.Sprite?.Size.Y ?? 24);
        slider.LeastFill = bar.Sprite is { } sprite ? sprite.Border.X + sprite.Border.Z : 36;
        if (withKnob)
        {
            var knob = new SceneObject("knob", made, rect: true);
            var image = knob.Add<Image>();
            image.Sprite = node.Sprite("slider-knob");
            knob.Rect.SizeDelta = image.Sprite?.Size ?? new Vector2(40);
            slider.Knob = knob.Rect;
        }
        slider.SetWithoutNotify(node.Number("value", 0));
        node.Bind(made, "change", slider.BindChanged, typeof(float));
        node.Bind(made, "release", slider.BindReleased, typeof(float));
        return made;
    }

    static SceneObject Toggle(TemplateNode node)
    {
        var made = node.Make();
        var toggle = made.Add<Toggle>();
        var image = made.Add<Image>();
        if (node.Text("style") == "checkbox") (toggle.OnFrame, toggle.OffFrame) = ("checkbox-on", "checkbox-off");
        toggle.Target = image;
        image.Sprite = node.Sprite(toggle.OffFrame);
        made.Rect.SizeDelta = image.Sprite?.Size ?? new Vector2(80, 48);
        node.Bind(made, "change", toggle.BindChanged, typeof(bool));
        return made;
    }

    static SceneObject Input(TemplateNode node)
    {
        var made = node.Make();
        var input = made.Add<InputField>();
        input.Style = node.TextStyle(node.Text("style", "body"));
        made.Rect.SizeDelta = new Vector2(400, 64);
        if (node.Text("key") == null) return made;
        // The field itself draws it, but only a label follows the language.
        input.HintLabel = new SceneObject("hint", made, rect: true).Add<Label>();
        input.HintLabel.Enabled = false;
        node.Write(input.HintLabel);
        return made;
    }

    static SceneObject Group<T>(TemplateNode node) where T : LayoutGroup, new()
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
    static SceneObject Scroll(TemplateNode node)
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
            "row" => content.Add<Row>(), "grid" => content.Add<Grid>(), _ => content.Add<Column>(),
        };
        list.Spacing = node.Number("spacing", 16);
        if (list is Grid grid)
        {
            var cell = node.Read("cell", t => ValueReader.Numbers(t, 2), [100, 100]);
            grid.Cell = new Vector2(cell[0], cell[1]);
            grid.Columns = (int)node.Number("columns", 0);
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
        if (node.Flag("bar", false))
        {
            var track = new SceneObject("bar", made, rect: true);
            (track.Add<Image>().Sprite, track.Rect.AnchorMin, track.Rect.AnchorMax) = (node.Sprite("scroll-track"), new Vector2(1, 0), Vector2.One);
            track.Rect.Pivot = new Vector2(1, 0.5f);
            track.Rect.SizeDelta = new Vector2(12, 0);
            track.Rect.AnchoredPosition = Vector2.Zero;
            viewport.Rect.Stretch(right: 20);
            var thumb = new SceneObject("thumb", track, rect: true);
            thumb.Add<Image>().Sprite = node.Sprite("scroll-thumb");
            scroll.Thumb = thumb.Rect;
        }
        node.Content = content;
        return made;
    }

    /// <summary>A frame with its shadow; title and close button when asked for.</summary>
    static SceneObject Window(TemplateNode node)
    {
        var made = node.Make();
        var shadow = new SceneObject("shadow", made, rect: true);
        var dark = shadow.Add<Image>();
        (dark.Sprite, dark.KeepAspect, dark.CatchesPointer) = (node.Sprite("shadow"), false, false);
        Aside(shadow).Stretch(-24, -16, -24, -32);
        var face = new SceneObject("frame", made, rect: true);
        var frame = face.Add<Image>();
        (frame.Sprite, frame.KeepAspect) = (node.Sprite(node.Text("frame", "window")), false);
        Aside(face).Stretch();
        made.Rect.AnchorMin = made.Rect.AnchorMax = made.Rect.Pivot = new Vector2(0.5f);
        made.Rect.AnchoredPosition = Vector2.Zero;
        node.IsPlaced = true;
        if (node.Text("title") is not null || node.Text("ribbon") is not null) AddRibbon(node, made);
        if (node.Element.Attribute("close") != null)
        {
            var close = new SceneObject("close", made, rect: true);
            var button = (Button)close.Add(Templates.NewButton());
            var picture = close.Add<Image>();
            var look = Theme.Current.Buttons["round"].Look;
            (picture.Sprite, button.Look, button.Target) = (node.Sprite(look.Frame), look, picture);
            var cross = new SceneObject("icon", close, rect: true);
            (cross.Add<Image>().Sprite, cross.Rect.SizeDelta, cross.Rect.AnchoredPosition) = (node.Sprite("close"), new Vector2(36), new Vector2(0, 2));
            cross.Require<Image>().CatchesPointer = false;
            Aside(close);
            (close.Rect.AnchorMin, close.Rect.AnchorMax, close.Rect.Pivot) = (Vector2.One, Vector2.One, new Vector2(0, 1));
            close.Rect.SizeDelta = picture.Sprite?.Size ?? new Vector2(56, 60);
            close.Rect.AnchoredPosition = new Vector2(-44, 16);
            node.Bind(close, "close", button.Bind);
            made.Add<KeyWindow>().CloseButton = button;
        }
        var entrance = made.Add<Entrance>();
        (entrance.ScaleFrom, entrance.ScaleTo, entrance.Ease) = (0.92f, 0.96f, Ease.OutBack);
        (entrance.Seconds, entrance.LeaveSeconds) = (Theme.Current.Seconds("windowIn"), Theme.Current.Seconds("windowOut"));
        return made;
    }

    /// <summary>A window may lay out its content; its frame stays out of that.</summary>
    static RectTransform Aside(SceneObject part)
    {
        part.Add<LayoutElement>().Ignored = true;
        return part.Rect;
    }

    static void AddRibbon(TemplateNode node, SceneObject window)
    {
        var ribbon = new SceneObject("ribbon", window, rect: true);
        (ribbon.Add<Image>().Sprite, ribbon.Require<Image>().KeepAspect) = (node.Sprite("ribbon"), false);
        ribbon.Rect.AnchorMin = ribbon.Rect.AnchorMax = new Vector2(0.5f, 1);
        ribbon.Rect.Pivot = new Vector2(0.5f, 1);
        ribbon.Rect.SizeDelta = new Vector2(360, 80);
        ribbon.Rect.AnchoredPosition = new Vector2(0, 32);
        // As wide as its text, but never small.
        var row = Aside(ribbon).Object.Add<Row>();
        (row.Padding, row.Cross) = (new Vector4(100, 0, 100, 16), ChildAlign.Stretch);
        ribbon.Add<ContentFitter>().Vertical = false;
        var title = new SceneObject("titleText", ribbon, rect: true);
        var label = title.Add<Label>();
        Theme.Current.Style(label, Theme.Current.Texts["ribbon"]);
        (label.Align, label.AutoSize, label.CatchesPointer) = (TextAlign.Center, true, false);
        (label.Wrap, title.Add<LayoutElement>().MinWidth) = (false, node.Number("ribbonWidth", 360) - 200);
        if (node.Text("title") is { Length: > 0 } key)
        {
            if (!Templates.KnowsText(key)) node.Builder.Error(node.Element, $"There is no text '{key}'.");
            Templates.BindText(label, key, []);
        }
    }

    static SceneObject Ribbon(TemplateNode node)
    {
        var made = node.Make();
        (made.Add<Image>().Sprite, made.Require<Image>().KeepAspect) = (node.Sprite("ribbon"), false);
        made.Rect.SizeDelta = new Vector2(440, 80);
        return made;
    }

    /// <summary>
    /// Another template in this place. What stands inside goes into it; a &lt;Part&gt; changes the part of that name and adds to it.
    /// </summary>
    static SceneObject? Use(TemplateNode node)
    {
        if (node.Text("template") is not { } template)
        {
            node.Builder.Error(node.Element, "<Use> needs a template.");
            return null;
        }
        if (Templates.Inner(template, out var reason) is not { } original)
        {
            if (reason.Length > 0) node.Builder.Error(node.Element, reason);
            return null;
        }
        var made = original.Copy(node.Parent);
        if (node.Text("name") is { } name) made.Name = name;
        Alter(node, made);
        foreach (var change in node.Element.Elements("Part"))
        {
            node.Used.Add(change);
            var wanted = (string?)change.Attribute("name") ?? "";
            if (made.Find(wanted) is not { } part)
            {
                node.Builder.Error(change, $"'{template}' has no part '{wanted}'.{Spelling.Hint(wanted, made.All<Component>().Select(c => c.Object.Name))}");
                continue;
            }
            var changed = new TemplateNode(node.Builder, change, part.Parent);
            Alter(changed, part);
            changed.Finish(part);
            node.Builder.Contents(changed, part);
        }
        return made;
    }

    /// <summary>What can be said anew of something that another template made.</summary>
    static void Alter(TemplateNode node, SceneObject part)
    {
        if (part.Get<Label>() is { } label)
        {
            if (node.Text("style") is { } name && node.TextStyle(name) is { } style) Theme.Current.Style(label, style);
            node.Write(label);
        }
        if (part.Get<Button>() is { } button) BindButton(node, part, button);
        // Without another place it stands where its template says.
        node.IsPlaced = true;
    }
}
