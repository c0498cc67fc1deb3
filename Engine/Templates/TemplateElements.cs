/*
 * Turns the name of a template element into the function that makes its object. TemplateBuilder
 * looks the name up, runs the function with a TemplateNode, then calls Finish for the common
 * attributes and builds the children. So what a function sets here, such as a size, is a default
 * that Finish may replace. A null result makes the builder drop the element together with its
 * children.
 */
namespace Hollix;

using System.Numerics;

/// <summary>What each element of a template is made of. A new element is a new line in the table.</summary>
static class TemplateElements
{
    public static readonly Dictionary<string, Func<TemplateNode, SceneObject?>> Known = new()
    {
        ["Node"] = node => node.Make(),
        ["Image"] = Image,
        ["Frame"] = Frame,
        ["Label"] = Label,
        ["Button"] = ControlElements.Button,
        ["Slider"] = node => ControlElements.Slider(node, withKnob: true),
        ["Bar"] = node => ControlElements.Slider(node, withKnob: false),
        ["Toggle"] = ControlElements.Toggle,
        ["Input"] = ControlElements.Input,
        ["Row"] = ContainerElements.Group<Row>,
        ["Column"] = ContainerElements.Group<Column>,
        ["Grid"] = ContainerElements.Group<Grid>,
        ["Scroll"] = ContainerElements.Scroll,
        ["Window"] = WindowElements.Window,
        ["Ribbon"] = WindowElements.Ribbon,
        ["Use"] = Use,
    };

    static SceneObject Image(TemplateNode node)
    {
        var made = node.Make();
        var image = made.Add<Image>();
        image.Sprite = node.Sprite(node.Text("sprite"));
        image.CatchesPointer = node.Flag("catches", false);
        // The sprite's own size is the start; Finish runs later and lets a size attribute replace
        // it.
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
        // The style goes first, since the height below is taken from the line height it sets. An
        // unknown style is noted and leaves the label as it was made.
        if (node.TextStyle(node.Text("style", "body")) is { } style) Theme.Current.Style(label, style);
        label.CatchesPointer = false;
        label.AutoSize = true;
        node.Write(label);
        made.Rect.SizeDelta = new Vector2(200, label.LineHeight);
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
            // An empty reason means that the inner template gave no tree; its mistakes are counted
            // with its own file, so none is added here.
            if (reason.Length > 0) node.Builder.Error(node.Element, reason);
            return null;
        }
        var made = original.Copy(node.Parent);
        if (node.Text("name") is { } name) made.Name = name;
        Alter(node, made);
        foreach (var change in node.Element.Elements("Part"))
        {
            // Marked before the lookup can fail, or Contents would take the Part for an unknown
            // element and tell a second mistake.
            node.Used.Add(change);
            var wanted = (string?)change.Attribute("name") ?? "";
            if (made.Find(wanted) is not { } part)
            {
                node.Builder.Error(change, $"'{template}' has no part '{wanted}'.{Spelling.Hint(wanted, made.All<Component>().Select(c => c.Object.Name))}");
                continue;
            }
            // The part's real parent goes along, because Finish asks it whether the part lies in a
            // container. The name attribute serves to find the part and doesn't rename it.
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
            // Without a style attribute the label keeps its look, where a new Label falls back to
            // "body".
            if (node.Text("style") is { } name && node.TextStyle(name) is { } style) Theme.Current.Style(label, style);
            node.Write(label);
        }
        if (part.Get<Button>() is { } button) ControlElements.Bind(node, part, button);
        if (part.Get<Toggle>() is { } toggle) node.Bind(part, "change", toggle.BindChanged, typeof(bool));
        // Without another place it stands where its template says.
        node.IsPlaced = true;
    }
}
