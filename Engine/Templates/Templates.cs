namespace Hollix;

using System.Xml;
using System.Xml.Linq;

/// <summary>
/// Screens and widgets as text files: Content/&lt;Feature&gt;/Templates/NAME.xml. A file is read once into an object that hangs
/// on no scene; what the game shows are copies of it.
/// </summary>
public static class Templates
{
    static readonly Dictionary<string, string> files = [];
    static readonly Dictionary<string, SceneObject> built = [];

    /// <summary>Shows the text of a key on a label, also after a change of language. The game says how.</summary>
    public static Action<Label, string, string[]> BindText { get; set; } = (label, key, _) => label.Text = key;
    /// <summary>What a Button of a template becomes; the game's own kind clicks.</summary>
    public static Func<Button> NewButton { get; set; } = () => new Button();
    /// <summary>Whether a text key exists; the check asks.</summary>
    public static Func<string, bool> KnowsText { get; set; } = _ => true;

    public static IEnumerable<string> Names => files.Keys;

    public static void Index(string contentFolder)
    {
        files.Clear();
        built.Clear();
        foreach (var file in Directory.EnumerateFiles(contentFolder, "*.xml", SearchOption.AllDirectories).Order())
            if (Path.GetFileName(Path.GetDirectoryName(file)) == "Templates") files[Path.GetFileNameWithoutExtension(file)] = file;
    }

    public static bool Exists(string name) => files.ContainsKey(name);

    /// <summary>A live copy below the parent.</summary>
    public static SceneObject Create(string name, SceneObject? parent) => Get(name).Copy(parent);

    public static T Create<T>(string name, SceneObject? parent) where T : Component => Create(name, parent).Require<T>();

    /// <summary>The original that is copied; it hangs on no scene.</summary>
    public static SceneObject Get(string name)
    {
        if (built.TryGetValue(name, out var template)) return template;
        var errors = new List<TemplateError>();
        template = Build(name, errors, [new TemplateError("", 0, "")]);
        return errors.Count == 0 ? built[name] = template! : throw new TemplateException(errors);
    }

    /// <summary>Reads every template; all mistakes of all files.</summary>
    public static IReadOnlyList<TemplateError> Check()
    {
        var errors = new List<TemplateError>();
        foreach (var name in files.Keys) Build(name, errors, [new TemplateError("", 0, "")]);
        return [.. errors.Distinct().OrderBy(e => e.File).ThenBy(e => e.Line)];
    }

    /// <param name="users">The places that lead here, so that a template can't contain itself.</param>
    internal static SceneObject? Build(string name, List<TemplateError> errors, IReadOnlyList<TemplateError> users)
    {
        if (!files.TryGetValue(name, out var file))
        {
            errors.Add(users[^1] with { Text = $"There is no template '{name}'." });
            return null;
        }
        if (users.Any(u => u.Text == name))
        {
            errors.Add(users[^1] with { Text = $"'{name}' contains itself." });
            return null;
        }
        try
        {
            var root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
            return new TemplateBuilder(name, file, errors, users).Build(root);
        }
        catch (XmlException error)
        {
            errors.Add(new TemplateError(file, error.LineNumber, error.Message));
            return null;
        }
    }
}
