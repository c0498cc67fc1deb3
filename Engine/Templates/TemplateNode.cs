/*
 * Wraps one XML element while the builder makes an object of it. The element's maker reads
 * attributes through Text, Read and their kin, which mark them as taken. Finish then places the
 * object, adds layout and further components, and offers the attributes nobody took to the
 * components as fields; what no component knows becomes a mistake. So a maker has to read its
 * attributes before Finish runs.
 */
namespace Hollix;

using System.Numerics;
using System.Xml.Linq;

/// <summary>One element while it is built: its attributes, where it hangs, and which attributes are taken.</summary>
sealed class TemplateNode(TemplateBuilder builder, XElement element, SceneObject? parent)
{
    /// <summary>
    /// Fractions of the parent's rectangle, x to the right and y upwards, so the top-left is (0,
    /// 1). The same pair serves as anchor and as pivot.
    /// </summary>
    static readonly Dictionary<string, Vector2> corners = new()
    {
        ["top-left"] = new(0, 1),
        ["top"] = new(0.5f, 1),
        ["top-right"] = new(1, 1),
        ["left"] = new(0, 0.5f),
        ["center"] = new(0.5f),
        ["right"] = new(1, 0.5f),
        ["bottom-left"] = new(0, 0),
        ["bottom"] = new(0.5f, 0),
        ["bottom-right"] = new(1, 0),
    };

    /// <summary>What every element takes.</summary>
    public static readonly string[] Common =
    [
        "name", "active", "view", "with", "at", "size", "fill", "anchor", "stretch", "margin", "pivot", "scale", "angle", "opacity", "clip", "grow",
        "width", "height", "minWidth", "minHeight", "ignoreLayout", "fit", "maxWidth",
    ];

    /// <summary>
    /// Asking for an attribute is enough to take it, whether or not it is there. Reading
    /// element.Attribute directly doesn't take it.
    /// </summary>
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

    public bool Flag(string attribute, bool otherwise) => Read(attribute, ValueReader.Flag, otherwise);

    public T Read<T>(string attribute, Func<string, T> read, T otherwise)
    {
        if (Text(attribute) is not { } text) return otherwise;
        // The assignment happens only if read succeeds. After a FormatException, Try notes the
        // mistake and the fallback is returned, so building goes on.
        builder.Try(element.Attribute(attribute)!, attribute, () => otherwise = read(text));
        return otherwise;
    }

    public SceneObject Make() => new(Text("name") ?? element.Name.LocalName, parent, rect: true);

    public Sprite? Sprite(string? id)
    {
        if (id == null) return null;
        if (Sprites.Exists(id)) return Sprites.Find(id);
        builder.Error(element, $"There is no sprite '{id}'.{Spelling.Hint(id, Sprites.Ids)}");
        return null;
    }

    /// <summary>Shows a sprite on an object, stretched to its size.</summary>
    public Image Paint(SceneObject on, string sprite, bool catches = false)
    {
        var image = on.Add<Image>();
        (image.Sprite, image.KeepAspect, image.CatchesPointer) = (Sprite(sprite), false, catches);
        return image;
    }

    /// <summary>The same on an object of its own.</summary>
    public Image Paint(string name, SceneObject under, string sprite, bool catches = false) => Paint(new SceneObject(name, under, rect: true), sprite, catches);

    public TextStyle? TextStyle(string name)
    {
        if (Theme.Current.Texts.TryGetValue(name, out var style)) return style;
        builder.Error(element, $"There is no text style '{name}'.{Spelling.Hint(name, Theme.Current.Texts.Keys)}");
        return null;
    }

    /// <param name="value">The kind of value that the control hands over.</param>
    public void Bind(SceneObject owner, string attribute, Action<ClickAction> to, Type? value = null)
    {
        taken.Add(attribute);
        // The builder puts this off until the whole tree stands, so an operation can name objects
        // that come later in the file.
        if (element.Attribute(attribute) is { } text) builder.Bind(owner, text, to, value);
    }

    /// <summary>A literal text, or a key of the text table.</summary>
    public void Write(Label label)
    {
        if (Text("text") is { } text) label.Text = text;
        if (Text("key") is { } key) Write(label, key);
    }

    public void Write(Label label, string key)
    {
        // An unknown key is noted but bound all the same.
        if (!Templates.KnowsText(key)) builder.Error(element, $"There is no text '{key}'.");
        Templates.BindText(label, key, []);
    }

    /// <summary>What every element may say: place, activity, further components and their fields.</summary>
    public void Finish(SceneObject made)
    {
        // Goes before the layout below, which copies the SizeDelta that is set here.
        Place(made.Rect);
        if (Text("opacity") is not null) made.GetOrAdd<OpacityGroup>().Alpha = Number("opacity", 1);
        if (Flag("clip", false)) made.GetOrAdd<RectClip>();
        if (new[] { "grow", "width", "height", "minWidth", "minHeight", "ignoreLayout" }.Any(name => element.Attribute(name) != null))
        {
            // Once one of the six is given, all are written: a missing grow as 0, missing sizes as
            // -1.
            var wish = made.GetOrAdd<LayoutElement>();
            (wish.Grow, wish.Width, wish.Height) = (Number("grow", 0), Number("width", -1), Number("height", -1));
            (wish.MinWidth, wish.MinHeight) = (Number("minWidth", -1), Number("minHeight", -1));
            wish.Ignored = Flag("ignoreLayout", false);
        }
        // In a container, text and inner containers are as large as they need, unless they are given a size.
        if (Text("size") != null && parent?.Get<LayoutGroup>() != null && (made.Get<ILayoutElement>() != null || made.Get<LayoutGroup>() != null))
        {
            // Comes after width and height, so here size wins over them.
            var wish = made.GetOrAdd<LayoutElement>();
            (wish.Width, wish.Height) = (made.Rect.SizeDelta.X, made.Rect.SizeDelta.Y);
        }
        if (Text("fit") is { } fit)
        {
            // A maxWidth is read just here; without fit it stays untaken and is treated as a
            // component's field.
            var fitter = made.GetOrAdd<ContentFitter>();
            (fitter.Horizontal, fitter.Vertical) = (fit is "both" or "width", fit is "both" or "height");
            fitter.MaxWidth = Number("maxWidth", float.PositiveInfinity);
        }
        // A view "A" and a with "B, C" join to "A,B, C" and add three components; with neither,
        // the lone comma yields nothing. They must be there before the loop below looks for their
        // fields.
        foreach (var type in (Text("view") + "," + Text("with")).Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            builder.Add(element, made, type);
        // Without the attribute the state stays, which matters for parts copied from another
        // template.
        made.SetActive(Flag("active", made.ActiveSelf));
        taken.Add("name");
        foreach (var attribute in element.Attributes())
            if (!taken.Contains(attribute.Name.LocalName) && !builder.Set(made.Components, made, attribute)) builder.Unknown(attribute, made.Components);
    }

    void Place(RectTransform rect)
    {
        // With fill, PlaceAtAnchor is passed over, and anchor, at, stretch, margin and pivot
        // aren't taken by it.
        if (Text("fill") != null)
        {
            var sides = Read("fill", t => ValueReader.Numbers(t, 4), [0, 0, 0, 0]);
            rect.Stretch(sides[0], sides[1], sides[2], sides[3]);
        }
        else PlaceAtAnchor(rect);
        if (Text("scale") != null) rect.LocalScale = new Vector3(Pair("scale", Vector2.One), 1);
        if (Text("angle") != null) rect.Angle = Number("angle", 0);
    }

    void PlaceAtAnchor(RectTransform rect)
    {
        var anchor = corners["top-left"];
        if (Text("anchor") is { } name && !corners.TryGetValue(name, out anchor))
            builder.Error(element, $"anchor: '{name}' is none of {string.Join(", ", corners.Keys)}.");
        // An element that is placed already moves only if anchor or at is given. With at alone its
        // anchor becomes the top-left.
        if (Text("anchor") != null || Text("at") != null || !IsPlaced)
        {
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = anchor;
            // Measured inwards from the corner or edge; from a middle, to the right and down.
            var at = Pair("at", Vector2.Zero);
            // For an at of (20, 10) the position is (-20, -10) at the top-right, (20, 10) at the
            // bottom-left and (20, -10) in the center.
            rect.AnchoredPosition = new Vector2(anchor.X == 1 ? -at.X : at.X, anchor.Y == 0 ? at.Y : -at.Y);
        }
        if (Text("size") != null) rect.SizeDelta = Pair("size", rect.SizeDelta);
        // Follows size, because it replaces the size along its direction; anything but "x" or
        // "width" means vertical. The pivot comes last, since both anchor and stretch set one.
        if (Text("stretch") is { } direction) Stretch(rect, isWide: direction is "x" or "width", Number("margin", 0));
        rect.Pivot = Pair("pivot", rect.Pivot);
    }

    /// <summary>Along one direction from edge to edge, less so much on both sides.</summary>
    static void Stretch(RectTransform rect, bool isWide, float margin)
    {
        // Changes one axis and keeps the other. With the anchors at 0 and 1, SizeDelta is the
        // difference from the parent's size: a margin of 10 gives -20.
        static Vector2 With(Vector2 old, bool isWide, float value) => isWide ? old with { X = value } : old with { Y = value };
        (rect.AnchorMin, rect.AnchorMax) = (With(rect.AnchorMin, isWide, 0), With(rect.AnchorMax, isWide, 1));
        (rect.Pivot, rect.SizeDelta) = (With(rect.Pivot, isWide, 0.5f), With(rect.SizeDelta, isWide, -2 * margin));
    }

    /// <summary>
    /// The pattern "is var n" matches whatever comes; it just names the array so that both numbers
    /// can be taken from it.
    /// </summary>
    public Vector2 Pair(string attribute, Vector2 otherwise) => Read(attribute, t => ValueReader.Numbers(t, 2) is var n ? new Vector2(n[0], n[1]) : default, otherwise);

    /// <summary>The element placed itself while it was built.</summary>
    public bool IsPlaced { get; set; }
}
