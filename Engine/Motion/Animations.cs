/*
 * Finds animation files by name and turns their XML into AnimationSets. Index has to run first, as
 * Find and Check know only the files it listed. Find reads a file when it is first asked for and
 * keeps the set if it has no mistakes; Check reads every listed file and keeps none. Both hand a
 * list of errors down through Read to an AnimationReader for each clip, which notes a mistake and
 * reads on, so one pass reports many.
 */
namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

/// <summary>
/// Animations as text: Content/&lt;Feature&gt;/Animations/NAME.xml. The README beside this file has the notation.
/// </summary>
public static class Animations
{
    /// <summary>
    /// From the bare file name to its path, over all features together: of two files with the same
    /// name, the later path in sorted order wins.
    /// </summary>
    static readonly Dictionary<string, string> files = [];
    static readonly Dictionary<string, AnimationSet> known = [];

    public static IEnumerable<string> Names => files.Keys;

    public static void Index(string contentFolder)
    {
        files.Clear();
        // Forgotten too, so that the next Find reads the files again.
        known.Clear();
        foreach (var file in Directory.EnumerateFiles(contentFolder, "*.xml", SearchOption.AllDirectories).Order())
            if (Path.GetFileName(Path.GetDirectoryName(file)) == "Animations") files[Path.GetFileNameWithoutExtension(file)] = file;
    }

    /// <summary>Nothing for an unknown name; a file with mistakes raises them all.</summary>
    public static AnimationSet? Find(string name)
    {
        if (known.TryGetValue(name, out var set)) return set;
        if (!files.TryGetValue(name, out var file)) return null;
        var errors = new List<TemplateError>();
        set = Read(name, file, errors);
        // Read returns null only after adding an error, so the set exists here. A faulty file
        // isn't kept: each Find reads it again and throws again.
        return errors.Count == 0 ? known[name] = set! : throw new TemplateException(errors);
    }

    /// <summary>All mistakes of all files.</summary>
    public static IReadOnlyList<TemplateError> Check()
    {
        var errors = new List<TemplateError>();
        foreach (var (name, file) in files) Read(name, file, errors);
        return errors;
    }

    internal static AnimationSet? Read(string name, string file, List<TemplateError> errors)
    {
        try
        {
            var root = XmlFile.Read(file);
            // The array is needed: the clips are gone through several times below, and a lazy
            // query would read them anew and note their mistakes again each time.
            var clips = root.Elements().Select(e => new AnimationReader(file, errors).Clip(e)).ToArray();
            var names = clips.Select(c => c.Name).ToHashSet();
            // Checked only after all clips are read, since a clip may follow one further down.
            // Clip returns one result for each element, which keeps the pairs in step.
            foreach (var (clip, element) in clips.Zip(root.Elements()))
                foreach (var unknown in clip.After.Where(a => !names.Contains(a)))
                    errors.Add(new TemplateError(file, ((IXmlLineInfo)element).LineNumber, $"There is no clip '{unknown}'.{Spelling.Hint(unknown, names)}"));
            // Animator begins with the first clip without looking whether there is one.
            if (clips.Length == 0) errors.Add(new TemplateError(file, 1, "There is no clip in it."));
            return new AnimationSet(name, clips);
        }
        catch (XmlException error)
        {
            errors.Add(new TemplateError(file, error.LineNumber, error.Message));
            return null;
        }
    }
}

/// <summary>Reads one clip. Mistakes are collected, never thrown.</summary>
sealed class AnimationReader(string file, List<TemplateError> errors)
{
    static readonly ValueReader values = new(_ => null);

    void Error(XObject at, string text) => errors.Add(new TemplateError(file, ((IXmlLineInfo)at).LineNumber, text));

    public AnimationClip Clip(XElement element)
    {
        var (tracks, events, behaviours) = (new List<AnimationTrack>(), new List<AnimationEvent>(), new List<StateBehaviour>());
        Expect(element, "Clip", "name", "seconds", "loop", "trigger", "after", "when");
        foreach (var part in element.Elements())
            switch (part.Name.LocalName)
            {
                case "Track":
                    tracks.AddRange(Tracks(part));
                    break;
                case "Event":
                    Expect(part, "Event", "at", "call", "with");
                    events.Add(new AnimationEvent(Number(part, "at", 0), Text(part, "call"), Text(part, "with")));
                    break;
                case "Enter":
                    if (Behaviour(part) is { } behaviour) behaviours.Add(behaviour);
                    break;
                default:
                    Error(part, $"A clip has no <{part.Name.LocalName}>.");
                    break;
            }
        if (Text(element, "name").Length == 0) Error(element, "A clip needs a name.");
        // The length when "seconds" is missing: the latest key or event. Keys up to 0.5 and an
        // event at 0.8 give 0.8; with neither it is 0.
        var last = tracks.SelectMany(t => t.Keys).Select(k => k.Time).Concat(events.Select(e => e.Time)).DefaultIfEmpty(0).Max();
        // Events are sorted because Animator walks through them with one rising index; those at
        // the same time keep their order from the file.
        return new AnimationClip(Text(element, "name"), Number(element, "seconds", last), Text(element, "loop") == "true")
        {
            Trigger = Text(element, "trigger"),
            After = List(element, "after"),
            When = [.. List(element, "when").Select(c => Condition(element, c)).OfType<AnimationCondition>()],
            Tracks = [.. tracks],
            Events = [.. events.OrderBy(e => e.Time)],
            Behaviours = [.. behaviours],
        };
    }

    void Expect(XElement element, string name, params string[] attributes)
    {
        if (element.Name.LocalName != name) Error(element, $"<{name}> is expected here, not <{element.Name.LocalName}>.");
        foreach (var attribute in element.Attributes().Where(a => !attributes.Contains(a.Name.LocalName)))
            Error(attribute, $"<{name}> has no '{attribute.Name}'.{Spelling.Hint(attribute.Name.LocalName, attributes)}");
    }

    static string Text(XElement element, string name) => (string?)element.Attribute(name) ?? "";
    /// <summary>
    /// "idle, run," gives "idle" and "run"; a missing attribute gives an empty array.
    /// </summary>
    static string[] List(XElement element, string name) => Text(element, name).Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The usual value stands only for a missing or empty attribute; text that is no number is an
    /// error and counts as 0.
    /// </summary>
    float Number(XElement element, string name, float usual) => Text(element, name) is { Length: > 0 } text ? Number(element, text) : usual;

    float Number(XObject at, string text)
    {
        // The invariant culture reads "0.5" alike on every machine, whatever its decimal sign.
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        Error(at, $"'{text}' is no number.");
        return 0;
    }

    /// <summary>"random=2", "X>0.5", "open=true", "level!=3".</summary>
    AnimationCondition? Condition(XElement at, string text)
    {
        var sign = text.IndexOfAny(['=', '<', '>', '!']);
        // Also caught here is a sign in first place, which leaves no parameter name.
        if (sign <= 0)
        {
            Error(at, $"'{text}' compares nothing.");
            return null;
        }
        // Of "level!=3" the sign is '!' and "=3" remains; the equals sign is cut off, leaving 3.
        var value = text[(sign + 1)..].TrimStart('=').Trim();
        return new AnimationCondition(text[..sign].Trim(), text[sign], value == "true" ? 1 : value == "false" ? 0 : Number(at, value));
    }

    // ---- tracks

    IEnumerable<AnimationTrack> Tracks(XElement element)
    {
        var ease = Ease.InOutSine;
        if (element.Attribute("ease") is { } named && !Easing.TryParse(named.Value, out ease)) Error(named, $"There is no easing '{named.Value}'.");
        foreach (var attribute in element.Attributes().Where(a => a.Name.LocalName is not ("of" or "ease")))
        {
            if (!Enum.TryParse<Channel>(attribute.Name.LocalName, ignoreCase: true, out var channel))
            {
                Error(attribute, $"'{attribute.Name}' can't be animated.{Spelling.Hint(attribute.Name.LocalName, Enum.GetNames<Channel>())}");
                continue;
            }
            // Sorted by time, because AnimationTrack.At searches backwards from the last key and
            // blends with the one after.
            var keys = attribute.Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(text => Key(attribute, channel, text, ease)).OrderBy(k => k.Time).ToArray();
            // A track without keys must not get through, as At reads its last key unasked.
            if (keys.Length > 0) yield return new AnimationTrack(Text(element, "of"), channel, keys);
            else Error(attribute, "There is no key in it.");
        }
    }

    /// <summary>"0.5: 1.2" or "0.5: 1.2 OutBack".</summary>
    AnimationKey Key(XAttribute at, Channel channel, string text, Ease ease)
    {
        var colon = text.IndexOf(':');
        if (colon < 0)
        {
            Error(at, $"'{text}' should be a time, a colon and a value.");
            return default;
        }
        var value = text[(colon + 1)..].Trim();
        // The last word is taken as an easing only if something stands before it and it doesn't
        // end in a digit, so "10 20" stays two numbers. "1.2 OutBack" becomes the value "1.2" with
        // its own easing.
        if (value.LastIndexOf(' ') is > 0 and var space && Easing.TryParse(value[(space + 1)..], out var own) && !char.IsDigit(value[^1]))
            (ease, value) = (own, value[..space].Trim());
        var key = new AnimationKey(Number(at, text[..colon].Trim()), Vector4.Zero, null, ease);
        try
        {
            // Sprites travel beside the vector. Plain numbers fill X and Y only; Z and W stay 0,
            // which AnimatedPart allows for when it scales.
            return channel switch
            {
                Channel.Sprite => key with { Sprite = (Sprite)values.Read(value, typeof(Sprite))! },
                Channel.Active => key with { Value = new Vector4(ValueReader.Flag(value) ? 1 : 0) },
                Channel.Color => key with { Value = values.Read(value, typeof(Color)) is Color c ? new Vector4(c.R, c.G, c.B, c.A) : default },
                _ => key with { Value = ValueReader.Numbers(value, 2) is var n ? new Vector4(n[0], n[1], 0, 0) : default },
            };
        }
        catch (FormatException error)
        {
            Error(at, error.Message);
            // The key keeps its time and a zero value, so the remaining keys are still checked;
            // the noted error keeps Find from returning the set.
            return key;
        }
    }

    // ---- behaviours

    StateBehaviour? Behaviour(XElement element)
    {
        var name = Text(element, "type");
        // The name needs its namespace, as Assembly.GetType expects, and the first loaded assembly
        // that has it wins.
        var type = AppDomain.CurrentDomain.GetAssemblies().Where(a => !a.IsDynamic).Select(a => a.GetType(name)).FirstOrDefault(t => t != null);
        if (type == null || !type.IsSubclassOf(typeof(StateBehaviour)))
        {
            Error(element, $"There is no behaviour '{name}'.");
            return null;
        }
        // Made once for each element and kept with the set. Animators that got the same set from
        // Find share this object, so what it stores in its fields is common to them.
        var made = (StateBehaviour)Activator.CreateInstance(type)!;
        // The other attributes fill public fields of the same name, upper and lower case included;
        // the field's type decides how the text is read.
        foreach (var attribute in element.Attributes().Where(a => a.Name.LocalName != "type"))
            if (type.GetField(attribute.Name.LocalName) is not { } field) Error(attribute, $"{type.Name} has no '{attribute.Name}'.");
            else
                try
                {
                    field.SetValue(made, values.Read(attribute.Value, field.FieldType));
                }
                catch (FormatException error)
                {
                    Error(attribute, error.Message);
                }
        return made;
    }
}
