namespace Hollix;

using System.Numerics;

/// <summary>Elements that a player uses.</summary>
static class ControlElements
{
    public static SceneObject Button(TemplateNode node)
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
            (button.Look, button.Target) = (style.Look, node.Paint(made, style.Look.Frame, catches: true));
            made.Rect.SizeDelta = styleName == "round" ? new Vector2(64) : new Vector2(240, 64);
            Face(node, made, style);
        }
        else node.Builder.Error(node.Element, $"There is no button style '{styleName}'.{Spelling.Hint(styleName, Theme.Current.Buttons.Keys)}");
        Bind(node, made, button);
        return made;
    }

    public static void Bind(TemplateNode node, SceneObject made, Button button)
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
            var place = node.Paint("icon", made, icon).Rect;
            var size = node.Number("iconSize", hasText ? 40 : 36);
            place.SizeDelta = new Vector2(size);
            place.AnchorMin = place.AnchorMax = new Vector2(hasText ? 0 : 0.5f, 0.5f);
            place.AnchoredPosition = new Vector2(hasText ? 20 + size / 2 : 0, 3);
        }
        if (!hasText) return;
        var caption = new SceneObject("caption", made, rect: true);
        var label = caption.Add<Label>();
        Theme.Current.Style(label, node.Text("textStyle") is { } other && node.TextStyle(other) is { } own ? own with { Colour = style.Text.Colour } : style.Text);
        (label.Align, label.AutoSize, label.CatchesPointer) = (TextAlign.Center, true, false);
        node.Write(label);
        caption.Rect.Stretch(icon != null ? 64 : 16, 0, 16, 6);
    }

    public static SceneObject Slider(TemplateNode node, bool withKnob)
    {
        var made = node.Make();
        var slider = made.Add<Slider>();
        var track = node.Paint(made, node.Text("track", withKnob ? "slider-track" : "progress-track"), catches: withKnob);
        var bar = node.Paint("fill", made, node.Text("frame", withKnob ? "slider-fill" : "progress-fill"));
        slider.Fill = bar.Rect;
        made.Rect.SizeDelta = new Vector2(400, track.Sprite?.Size.Y ?? 24);
        slider.LeastFill = bar.Sprite is { } sprite ? sprite.Border.X + sprite.Border.Z : 36;
        if (withKnob)
        {
            var knob = node.Paint("knob", made, "slider-knob", catches: true);
            knob.Rect.SizeDelta = knob.Sprite?.Size ?? new Vector2(40);
            slider.Knob = knob.Rect;
        }
        slider.SetWithoutNotify(node.Number("value", 0));
        node.Bind(made, "change", slider.BindChanged, typeof(float));
        node.Bind(made, "release", slider.BindReleased, typeof(float));
        return made;
    }

    public static SceneObject Toggle(TemplateNode node)
    {
        var made = node.Make();
        var toggle = (Toggle)made.Add(Templates.NewToggle());
        var image = made.Add<Image>();
        if (node.Text("style") == "checkbox") (toggle.OnFrame, toggle.OffFrame) = ("checkbox-on", "checkbox-off");
        toggle.Target = image;
        image.Sprite = node.Sprite(toggle.OffFrame);
        made.Rect.SizeDelta = image.Sprite?.Size ?? new Vector2(80, 48);
        node.Bind(made, "change", toggle.BindChanged, typeof(bool));
        return made;
    }

    public static SceneObject Input(TemplateNode node)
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
}
