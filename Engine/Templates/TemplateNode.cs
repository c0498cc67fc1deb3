namespace Hollix;

using System.Numerics;
using System.Xml.Linq;

/// <summary>One element while it is built: its attributes, where it hangs, and which attributes are taken.</summary>
sealed class TemplateNode(TemplateBuilder builder, XElement element, SceneObject? parent)
{
    static readonly Dictionary<string, Vector2> corners = new()
    {
        ["top-left"] = new(0, 1), ["top"] = new(0.5f, 1), ["top-right"] = new(1, 1), ["left"] = new(0, 0.5f), ["center"] = new(0.5f),
        ["right"] = new(1, 0.5f), ["bottom-left"] = new(0, 0), ["bottom"] = new(0.5f, 0), ["bottom-right"] = new(1, 0),
    };

    readonly HashSet<string> taken = [];

    public XElement Element => element;
    public SceneObject? Parent => parent;
    public TemplateBuilder Builder => builder;
    public HashSet<XElement> Used { get; } = [];
    /// <summary>Where the element's children go, when that isn't the element itself.</summary>
    public SceneObject? Content { get; set; }

    public string? Text(string attribute)
    {
        taken.Add(attribute);
        return (string?)element.Attribute(attribute);
    }

    public string Text(string attribute, string otherwise) => Text(attribute) ?? otherwise;

    public float Number(string attribute, float otherwise) => Read(attribute, ValueReader.Number, otherwise);

    public T Read<T>(string attribute, Func<string, T> read, T otherwise)
    {
        if (Text(attribute) is not { } text) return otherwise;
        try
        {
            return read(text);
        }
        catch (FormatException error)
        {
            builder.Error(element, $"{attribute}: {error.Message}");
            return otherwise;
        }
    }

    public SceneObject Make(string? name = null, SceneObject? under = null) => new(name ?? Text("name") ?? element.Name.LocalName, under ?? parent, rect: true);

    public Sprite? Sprite(string? id)
    {
        if (id == null) return null;
        if (Sprites.Exists(id)) return Sprites.Find(id);
        builder.Error(element, $"There is no sprite '{id}'.");
        return null;
    }

    public TextStyle? TextStyle(string name)
    {
        if (Theme.Current.Texts.TryGetValue(name, out var style)) return style;
        builder.Error(element, $"There is no text style '{name}'.");
        return null;
    }

    public void Bind(SceneObject owner, string attribute, Action<ClickAction> to)
    {
        taken.Add(attribute);
        if (element.Attribute(attribute) is { } text) builder.Bind(owner, text, to);
    }

    /// <summary>A literal text, or a key of the text table.</summary>
    public void Write(Label label)
    {
        label.Text = Text("text", "");
        if (Text("key") is not { } key) return;
        if (!Templates.KnowsText(key)) builder.Error(element, $"There is no text '{key}'.");
        Templates.BindText(label, key, []);
    }

    /// <summary>What every element may say: place, activity, further components and their fields.</summary>
    public void Finish(SceneObject made)
    {
        Place(made.Rect);
        if (Text("opacity") is not null) made.GetOrAdd<OpacityGroup>().Alpha = Number("opacity", 1);
        if (Text("clip") == "true") made.GetOrAdd<RectClip>();
        if (new[] { "grow", "width", "height", "minWidth", "minHeight", "ignoreLayout" }.Any(name => element.Attribute(name) != null))
        {
            var wish = made.GetOrAdd<LayoutElement>();
            (wish.Grow, wish.Width, wish.Height) = (Number("grow", 0), Number("width", -1), Number("height", -1));
            (wish.MinWidth, wish.MinHeight) = (Number("minWidth", -1), Number("minHeight", -1));
            wish.Ignored = Text("ignoreLayout") == "true";
        }
        // In a container, text and inner containers are as large as they need, unless they are given a size.
        if (Text("size") != null && parent?.Get<LayoutGroup>() != null && (made.Get<ILayoutElement>() != null || made.Get<LayoutGroup>() != null))
        {
            var wish = made.GetOrAdd<LayoutElement>();
            (wish.Width, wish.Height) = (made.Rect.SizeDelta.X, made.Rect.SizeDelta.Y);
        }
        if (Text("fit") is { } fit)
        {
            var fitter = made.GetOrAdd<ContentFitter>();
            (fitter.Horizontal, fitter.Vertical) = (fit is "both" or "width", fit is "both" or "height");
            fitter.MaxWidth = Number("maxWidth", float.PositiveInfinity);
        }
        foreach (var type in (Text("view") + "," + Text("with")).Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            builder.Add(element, made, type);
        if (Text("active") == "false") made.SetActive(false);
        taken.Add("name");
        foreach (var attribute in element.Attributes())
            if (!taken.Contains(attribute.Name.LocalName) && !builder.Set(made, attribute))
                builder.Error(attribute, $"<{element.Name.LocalName}> has no '{attribute.Name}'.");
    }

    void Place(RectTransform rect)
    {
        if (Text("fill") is { } fill)
        {
            var sides = Read("fill", t => ValueReader.Numbers(t, 4), [0, 0, 0, 0]);
            rect.Stretch(sides[0], sides[1], sides[2], sides[3]);
            return;
        }
        var anchor = corners["top-left"];
        if (Text("anchor") is { } name && !corners.TryGetValue(name, out anchor))
            builder.Error(element, $"anchor: '{name}' is none of {string.Join(", ", corners.Keys)}.");
        var hasPlace = Text("anchor") != null || Text("at") != null;
        if (hasPlace || !IsPlaced)
        {
            rect.AnchorMin = rect.AnchorMax = anchor;
            rect.Pivot = anchor;
            // Measured inwards from the corner or edge; from a middle, to the right and down.
            var at = Read("at", t => ValueReader.Numbers(t, 2), [0, 0]);
            rect.AnchoredPosition = new Vector2(anchor.X == 1 ? -at[0] : at[0], anchor.Y == 0 ? at[1] : -at[1]);
        }
        if (Text("size") != null)
        {
            var size = Read("size", t => ValueReader.Numbers(t, 2), [100, 100]);
            rect.SizeDelta = new Vector2(size[0], size[1]);
        }
        if (Text("stretch") is { } stretch)
        {
            // Along one direction from edge to edge, less so much on both sides.
            var margin = Number("margin", 0);
            if (stretch is "x" or "width") (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (rect.AnchorMin with { X = 0 }, rect.AnchorMax with { X = 1 }, rect.SizeDelta with { X = -2 * margin });
            else (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (rect.AnchorMin with { Y = 0 }, rect.AnchorMax with { Y = 1 }, rect.SizeDelta with { Y = -2 * margin });
        }
        if (Text("pivot") != null)
        {
            var pivot = Read("pivot", t => ValueReader.Numbers(t, 2), [0.5f, 0.5f]);
            rect.Pivot = new Vector2(pivot[0], pivot[1]);
        }
        if (Text("scale") != null) rect.LocalScale = new Vector3(Number("scale", 1), Number("scale", 1), 1);
        if (Text("angle") != null) rect.Angle = Number("angle", 0);
    }

    /// <summary>The element placed itself while it was built.</summary>
    public bool IsPlaced { get; set; }
}
