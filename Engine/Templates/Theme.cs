/*
 * Reads the look of texts, buttons, windows, colours and motions from one JSON file and hands it
 * out by name. Load parses the file and Read fills the tables in a fixed order, because later
 * groups look up names from earlier ones. Meanwhile the field reading follows the entry at hand,
 * so that Load can tell a mistake with its line. Style copies values onto a label, so labels
 * styled before don't follow a change of Current.
 */
namespace Hollix;

using System.Numerics;
using System.Text.Json;

public sealed record TextStyle(float Size, int Weight, Color Colour, float Line, float Tracking, Color? Outline, float OutlineWidth);

public sealed record ButtonStyle(ButtonLook Look, TextStyle Text);

public sealed record MotionStyle(float Seconds, Ease Ease = Ease.OutQuad, float ScaleFrom = 1, float ScaleTo = 1);

/// <summary>Frames, and places as seen from the window's edges.</summary>
public sealed record WindowStyle(
    string Ground, string PanelGround, string Frame, string Shadow, Vector4 ShadowBeyond, string Ribbon, Vector2 RibbonSize, float RibbonAbove, Vector4 RibbonPadding,
    string CloseButton, string CloseIcon, float CloseIconSize, Vector2 ClosePlace);

/// <summary>The look of everything by name, from one file. A template says what a thing is; this says how that looks.</summary>
public sealed class Theme
{
    /// <summary>
    /// Filled from three groups of the file, "colours", "rarity" and "namedColours"; a later entry
    /// of the same name replaces the earlier one.
    /// </summary>
    readonly Dictionary<string, Color> colours = [];
    readonly Dictionary<string, TextStyle> texts = [];
    readonly Dictionary<string, ButtonStyle> buttons = [];
    readonly Dictionary<string, TextGradient> gradients = [];
    readonly Dictionary<string, MotionStyle> motion = [];

    /// <summary>
    /// Starts as an empty theme without styles. Load doesn't set it; the caller assigns the result.
    /// </summary>
    public static Theme Current { get; set; } = new();

    public IReadOnlyDictionary<string, Color> Colours => colours;
    public IReadOnlyDictionary<string, TextStyle> Texts => texts;
    public IReadOnlyDictionary<string, ButtonStyle> Buttons => buttons;
    public IReadOnlyDictionary<string, TextGradient> Gradients => gradients;
    public ControlStates States { get; private set; } = new();
    /// <summary>
    /// Null until Read has run, so the empty theme at the start has none.
    /// </summary>
    public WindowStyle Window { get; private set; } = null!;

    /// <summary>What is being read, as it is written there: a mistake is told with its line.</summary>
    string reading = "";

    /// <summary>
    /// Returns a theme only when the whole file could be read; otherwise an InvalidDataException
    /// names file and line.
    /// </summary>
    public static Theme Load(string file)
    {
        var (text, theme) = (File.ReadAllText(file), new Theme());
        try
        {
            using var json = JsonDocument.Parse(text);
            theme.Read(json.RootElement);
            return theme;
        }
        catch (JsonException error)
        {
            // JsonException counts lines from zero, so the first line, 0, is told as 1.
            throw new InvalidDataException($"{file}({error.LineNumber + 1}): {error.Message}", error);
        }
        catch (Exception error) when (error is FormatException or KeyNotFoundException or InvalidOperationException)
        {
            // These come from well-formed JSON with wrong content: a colour that can't be read, a
            // missing property or name, a value of another kind. They carry no line, so it is
            // sought by the text of the entry.
            throw new InvalidDataException($"{file}({Json.LineOf(text, theme.reading)}): {error.Message}", error);
        }
    }

    /// <summary>
    /// Runs lazily, and has to: reading is set just before an entry is handed out, so it fits while
    /// the caller's loop works on that entry. Collected into a list first, it would stay at the
    /// last one.
    /// </summary>
    IEnumerable<JsonProperty> Entries(JsonElement root, string group)
    {
        reading = $"\"{group}\"";
        foreach (var entry in root.GetProperty(group).EnumerateObject())
        {
            reading = entry.ToString();
            yield return entry;
        }
    }

    void Read(JsonElement root)
    {
        // Colours come first because window aside, nearly all that follows may name them; texts
        // must precede buttons, which build on them.
        foreach (var entry in Entries(root, "colours")) colours[entry.Name] = Color.Parse(entry.Value.GetString()!);
        foreach (var entry in Entries(root, "rarity"))
        {
            colours[entry.Name] = Color.Parse(entry.Value.GetProperty("colour").GetString()!);
            // An entry "rare" yields two colours, "rare" and "rare-text".
            colours[entry.Name + "-text"] = Color.Parse(entry.Value.GetProperty("text").GetString()!);
        }
        // The value must be a name that is in the table already, so an alias may point to an
        // earlier alias but not to "#" and digits.
        foreach (var entry in Entries(root, "namedColours")) colours[entry.Name] = colours[entry.Value.GetString()!];
        foreach (var entry in Entries(root, "motion")) motion[entry.Name] = ReadMotion(entry.Value);
        reading = "\"window\"";
        Window = ReadWindow(root.GetProperty("window"));
        foreach (var entry in Entries(root, "text")) texts[entry.Name] = ReadText(entry.Value);
        foreach (var entry in Entries(root, "gradients"))
            gradients[entry.Name] = new TextGradient(Colour(entry.Value[0].GetString()!), Colour(entry.Value[1].GetString()!));
        // Outlines go to Materials and not into this theme, so loading has an effect even if the
        // theme is never made Current.
        foreach (var entry in Entries(root, "outlines"))
            Materials.Add(TextOutline.Make(
                entry.Name, Colour(entry.Value.GetProperty("colour").GetString()!), entry.Value.GetProperty("width").GetSingle()));
        // Set by hand, since the states are read outside Entries.
        reading = "\"buttons\"";
        var states = root.GetProperty("buttons").GetProperty("states");
        States = ReadStates(states);
        // Only an entry with a frame is a button; others in the group are passed over.
        foreach (var entry in Entries(root, "buttons"))
            if (entry.Value.TryGetProperty("frame", out var frame)) buttons[entry.Name] = ReadButton(entry.Name, entry.Value, frame.GetString()!, states);
    }

    TextStyle ReadText(JsonElement style)
    {
        var outlined = style.TryGetProperty("outline", out var outline);
        // Without an outline the colour is null and the width 0. A given width is halved: 4 in the
        // file becomes 2 here.
        return new TextStyle(
            style.GetProperty("size").GetSingle(), style.GetProperty("weight").GetInt32(), Colour(style.GetProperty("colour").GetString()!),
            style.GetProperty("line").GetSingle(), style.TryGetProperty("tracking", out var tracking) ? tracking.GetSingle() : 0,
            outlined ? Colour(outline.GetProperty("colour").GetString()!) : null, outlined ? outline.GetProperty("width").GetSingle() / 2 : 0);
    }

    ButtonStyle ReadButton(string name, JsonElement style, string frame, JsonElement states)
    {
        var text = texts[style.TryGetProperty("text", out var textStyle) ? textStyle.GetString()! : "button"];
        // The copy made by "with" leaves the shared text style as it is for other users.
        if (style.TryGetProperty("colour", out var colour)) text = text with { Colour = Colour(colour.GetString()!) };
        // Sprite names are put together: frame "plate" and suffix "-down" give "plate-down".
        string Of(string state) => frame + states.GetProperty(state).GetProperty("suffix").GetString();
        return new ButtonStyle(new ButtonLook(frame, Of("pressed"), Of("disabled")) { IsMain = name == "primary" }, text);
    }

    ControlStates ReadStates(JsonElement states)
    {
        var (disabled, focus) = (states.GetProperty("disabled"), states.GetProperty("focus"));
        return new ControlStates
        {
            Shift = states.GetProperty("pressed").GetProperty("labelShift").GetSingle(),
            Hover = states.GetProperty("hover").GetProperty("brighten").GetSingle(),
            DisabledText = Colour(disabled.GetProperty("colour").GetString()!),
            DisabledIcon = disabled.GetProperty("iconOpacity").GetSingle(),
            FocusFrame = focus.GetProperty("frame").GetString()!,
            FocusGrow = focus.GetProperty("grow").GetSingle(),
        };
    }

    static MotionStyle ReadMotion(JsonElement motion)
    {
        // A missing scale is 1, so the motion leaves the size alone.
        float Number(string name) => motion.TryGetProperty(name, out var value) ? value.GetSingle() : 1;
        var ease = !motion.TryGetProperty("ease", out var name) ? Ease.OutQuad
            : Easing.TryParse(name.GetString(), out var known) ? known : throw new FormatException($"There is no easing '{name}'.");
        // The file gives milliseconds: 250 becomes 0.25 seconds.
        return new MotionStyle(motion.GetProperty("ms").GetSingle() / 1000, ease, Number("scaleFrom"), Number("scaleTo"));
    }

    static WindowStyle ReadWindow(JsonElement window)
    {
        var (shadow, ribbon, close) = (window.GetProperty("shadow"), window.GetProperty("ribbon"), window.GetProperty("close"));
        // The ribbon's "least" becomes the X of its size, and the close button's "left" is
        // negated: 12 gives an X of -12.
        return new WindowStyle(
            Text(window, "ground"), Text(window, "panelGround"), Text(window, "frame"), Text(shadow, "frame"), Four(shadow.GetProperty("beyond")),
            Text(ribbon, "frame"), new Vector2(Number(ribbon, "least"), Number(ribbon, "height")), Number(ribbon, "above"), Four(ribbon.GetProperty("pad")),
            Text(close, "button"), Text(close, "icon"), Number(close, "iconSize"), new Vector2(-Number(close, "left"), Number(close, "above")));
    }

    static string Text(JsonElement of, string name) => of.GetProperty(name).GetString()!;
    static float Number(JsonElement of, string name) => of.GetProperty(name).GetSingle();
    static Vector4 Four(JsonElement sides) => new(sides[0].GetSingle(), sides[1].GetSingle(), sides[2].GetSingle(), sides[3].GetSingle());

    /// <summary>A colour by its name in the theme, by "#" and digits, or by a common name.</summary>
    public bool TryColour(string text, out Color colour) => colours.TryGetValue(text, out colour) || Color.TryParse(text, out colour);

    /// <summary>
    /// The FormatException is what both Load and TemplateBuilder.Try catch to tell the mistake with
    /// its place.
    /// </summary>
    public Color Colour(string text) => TryColour(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour.");
    /// <summary>
    /// An unknown name is no mistake here: it gives 0.2 seconds with OutQuad and no scaling.
    /// </summary>
    public MotionStyle Motion(string name) => motion.GetValueOrDefault(name) ?? new MotionStyle(0.2f);
    /// <summary>Seconds that a motion takes.</summary>
    public float Seconds(string name) => Motion(name).Seconds;

    /// <summary>
    /// Replaces the whole look but not the text. Without an outline colour it sets black, which
    /// goes with the width of 0 from ReadText.
    /// </summary>
    public void Style(Label label, TextStyle style)
    {
        (label.FontSize, label.Weight, label.Color, label.LineHeight, label.Tracking) =
            (style.Size, style.Weight, style.Colour, style.Line, style.Tracking);
        (label.Outline, label.OutlineWidth) = (style.Outline ?? Color.Black, style.OutlineWidth);
    }
}
