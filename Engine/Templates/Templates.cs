namespace Hollix;

using System.Xml;

/// <summary>
/// Screens and widgets as text files: Content/&lt;Feature&gt;/Templates/NAME.xml. A file is read once into an object that hangs
/// on no scene; what the game shows are copies of it. How they are written stands in the README beside this file.
/// </summary>
public static class Templates
{
    /// <summary>What became of a file: as much of its tree as could be built, and what is wrong with it.</summary>
    sealed record Original(SceneObject? Root, IReadOnlyList<TemplateError> Errors);

    static readonly Dictionary<string, string> files = [];
    static readonly List<TemplateError> doubles = [];
    static readonly Dictionary<string, Original> originals = [];
    static readonly List<string> underway = [];
    static int mistakes;

    /// <summary>Shows the text of a key on a label, also after a change of language. The game says how.</summary>
    public static Action<Label, string, string[]> BindText { get; set; } = (label, key, _) => label.Text = key;
    /// <summary>What a Button of a template becomes; the game's own kind clicks.</summary>
    public static Func<Button> NewButton { get; set; } = () => new Button();
    public static Func<Toggle> NewToggle { get; set; } = () => new Toggle();
    /// <summary>Whether a text key exists; the check asks.</summary>
    public static Func<string, bool> KnowsText { get; set; } = _ => true;

    /// <summary>Where they were looked for.</summary>
    public static string Folder { get; private set; } = "";

    public static void Index(string contentFolder)
    {
        Folder = contentFolder;
        files.Clear();
        doubles.Clear();
        Forget();
        foreach (var file in Directory.EnumerateFiles(contentFolder, "*.xml", SearchOption.AllDirectories).Order())
        {
            if (Path.GetFileName(Path.GetDirectoryName(file)) != "Templates") continue;
            var name = Path.GetFileNameWithoutExtension(file);
            if (!files.TryAdd(name, file)) doubles.Add(new TemplateError(file, 1, $"There is a template '{name}' already: {files[name]}"));
        }
    }

    public static bool Exists(string name) => files.ContainsKey(name);

    /// <summary>A live copy below the parent.</summary>
    public static SceneObject Create(string name, SceneObject? parent) => Get(name).Copy(parent);

    public static T Create<T>(string name, SceneObject? parent) where T : Component => Create(name, parent).Require<T>();

    /// <summary>The original that is copied; it hangs on no scene.</summary>
    public static SceneObject Get(string name)
    {
        if (!files.ContainsKey(name)) throw new ArgumentException($"There is no template '{name}'.");
        var root = Read(name).Root;
        // Whoever mends one mistake wants to know of the others too.
        return root != null && mistakes == 0 ? root : throw new TemplateException(Check());
    }

    /// <summary>Reads every template; all mistakes of all files.</summary>
    public static IReadOnlyList<TemplateError> Check()
    {
        Forget();
        return [.. files.Keys.SelectMany(name => Read(name).Errors).Concat(doubles).OrderBy(e => e.File).ThenBy(e => e.Line)];
    }

    static void Forget()
    {
        originals.Clear();
        mistakes = 0;
    }

    /// <summary>For use inside another template: none with the reason when it can't be.</summary>
    internal static SceneObject? Inner(string name, out string reason)
    {
        reason = !files.ContainsKey(name) ? $"There is no template '{name}'.{Spelling.Hint(name, files.Keys)}"
            : underway.Contains(name) ? $"'{name}' contains itself." : "";
        return reason.Length == 0 ? Read(name).Root : null;
    }

    static Original Read(string name)
    {
        if (originals.TryGetValue(name, out var known)) return known;
        underway.Add(name);
        var errors = new List<TemplateError>();
        SceneObject? root = null;
        try
        {
            root = new TemplateBuilder(name, files[name], errors).Build(XmlFile.Read(files[name]));
        }
        catch (XmlException error)
        {
            errors.Add(new TemplateError(files[name], error.LineNumber, error.Message));
        }
        underway.Remove(name);
        mistakes += errors.Count;
        return originals[name] = new Original(root, errors);
    }
}
