/*
 * Run gathers mistakes in one list: from the content snapshot, from comparing the languages, and
 * from a headless game whose shop is opened before its repositories are looked up in the scenes.
 * AllTables first notes the ids of the repositories, then goes through their tables row by row;
 * Table holds a row's json keys against the model's fields, and the loaded values against the
 * attributes on those fields. table and row are shared state: Mistake takes file and line from
 * them, so they have to point at the row being checked.
 */
namespace CopperKettle.Hosting;

using System.Collections;
using System.Reflection;
using CopperKettle.Backend;
using Hollix;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using Model = NSCopperKettle.Base.Model;

/// <summary>
/// Looks at everything in the content folder as the running game sees it: templates, tables, texts and pictures, and whether what
/// they name is there. Each mistake is told with its file and line.
/// </summary>
public sealed class ContentCheck
{
    readonly List<string> mistakes = [];
    readonly ContentSnapshot content;
    /// <summary>
    /// Known ids by row type; AllTables fills it before the first table is checked, so a reference
    /// may point to a table that comes later.
    /// </summary>
    readonly Dictionary<Type, HashSet<string>> ids = [];
    ContentTable? table;
    int row;
    int levelBefore;
    long stepBefore;

    ContentCheck(string folder) => content = new ContentSnapshot(folder, HeadlessGame.Today);

    public static IReadOnlyList<string> Run()
    {
        var check = new ContentCheck(GameHost.ContentFolder);
        check.mistakes.AddRange(check.content.Problems.Select(p => p.ToString()));
        check.Languages();
        using var game = HeadlessGame.Start();
        game.OpenShop();
        check.mistakes.AddRange([.. Sprites.Mistakes(), .. Shader.Mistakes()]);
        check.AllTemplates();
        check.AllTables();
        check.mistakes.AddRange(SoundUse.Mistakes(GameHost.ContentFolder));
        // Read last, so that complaints raised during the checks above are in it as well.
        check.mistakes.AddRange(game.Complaints.Select(line => $"In the running game: {line}"));
        return check.mistakes;
    }

    void Languages()
    {
        var all = content.Texts.SelectMany(language => language.Value.Keys).ToHashSet();
        foreach (var (language, texts) in content.Texts)
            foreach (var key in all.Where(key => !texts.ContainsKey(key)))
            {
                // The missing key has no line of its own, so the mistake points to the first
                // language that has it.
                var known = content.Texts.First(other => other.Value.ContainsKey(key)).Value[key];
                mistakes.Add($"{known.File}:{known.Line}: \"{key}\" has no text in '{language}'");
            }
    }

    /// <summary>
    /// English alone is asked: a key that is missing in just some languages is already told by
    /// Languages.
    /// </summary>
    bool HasText(string key) => content.Texts["en"].ContainsKey(key);

    void AllTemplates()
    {
        Templates.KnowsText = HasText;
        foreach (var error in Templates.Check().Concat(Animations.Check())) mistakes.Add($"{Path.GetRelativePath(GameHost.ContentFolder, error.File)}:{error.Line}: {error.Text}");
    }

    // ---- tables

    void AllTables()
    {
        var tables = Scenes.All<Component>(includeInactive: true).Where(c => TableOf(c.GetType()) != null).ToArray();
        var paths = new HashSet<string>();
        foreach (var repository in tables) ids[RowOf(repository.GetType())] = [.. Rows(repository).Select(r => r.GetID())];
        foreach (var repository in tables)
        {
            // JsonFile isn't public and the repositories differ in their type arguments, so it is
            // called by its name; renaming it breaks this line at run time, not at compile time.
            var path = (string)repository.GetType().GetMethod("JsonFile", BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(repository, null)!;
            paths.Add(path);
            if (content.Tables.GetValueOrDefault(path) is { } found) Table(found, Rows(repository));
        }
        foreach (var stranger in content.Tables.Values.Where(t => !paths.Contains(t.Path)))
            mistakes.Add($"{stranger.File}:1: no part of the game reads this table");
    }

    static readonly Type[] tableKinds = [typeof(JsonRepository<,>), typeof(ServerRepository<,>)];

    /// <summary>
    /// Climbs the base types until one is built from a known repository kind and returns it with
    /// its type arguments, of which RowOf takes the second: a class derived from JsonRepository
    /// with the arguments A and B has rows of type B.
    /// </summary>
    static Type? TableOf(Type type)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (at.IsGenericType && tableKinds.Contains(at.GetGenericTypeDefinition())) return at;
        return null;
    }

    static Type RowOf(Type repository) => TableOf(repository)!.GetGenericArguments()[1];
    static IEnumerable<Model> Rows(Component repository) =>
        ((IEnumerable)repository.GetType().GetMethod("GetAll", [])!.Invoke(repository, null)!).Cast<Model>();

    /// <summary>
    /// Rows and json entries are matched by position, so the repository has to return its rows in
    /// file order and leave none out.
    /// </summary>
    void Table(ContentTable found, IEnumerable<Model> rows)
    {
        table = found;
        row = 0;
        var seen = new HashSet<string>();
        using var json = System.Text.Json.JsonDocument.Parse(found.Json);
        var sources = json.RootElement.GetProperty("repository").EnumerateArray().ToArray();
        foreach (var model in rows)
        {
            var id = model.GetID();
            if (!string.IsNullOrEmpty(id) && !seen.Add(id)) Mistake($"the id \"{id}\" is there twice");
            if (model.GetType().GetCustomAttribute<ShownByIdAttribute>() is { } shown)
            {
                if (!HasText(id)) Mistake($"\"{id}\" has no name in the texts");
                if (shown.HasPicture && !Sprites.Exists(id)) Mistake($"\"{id}\" has no picture");
            }
            Keys(sources[row], model.GetType());
            Fields(model);
            Steps(model);
            row++;
        }
    }

    void Mistake(string text) => mistakes.Add($"{table!.File}:{(row < table.RowLines.Count ? table.RowLines[row] : 1)}: {text}");

    /// <summary>Tables that are read as a scale: it begins at 0, rises, and a missing level would end levelling.</summary>
    void Steps(Model model)
    {
        if ((model switch { PlayerLevel level => level.neededToLevel, TimeToCrystal price => price.time, _ => (long?)null }) is not { } step) return;
        // At row 0 stepBefore may still hold a value from another table, so it isn't looked at.
        // With 0, 10, 10 the third row is told, since a step has to be greater than the one
        // before.
        if (row == 0 ? step != 0 : step <= stepBefore) Mistake(row == 0 ? "the first row has to begin at 0" : $"{step} doesn't come after {stepBefore}");
        if (row == 0) levelBefore = 0;
        // Levels count from 1. With 1, 2, 4 the counter reaches 3 at the third row and level 3 is
        // told; it is then set to 4, so that 5 passes and one gap gives one mistake.
        if (model is PlayerLevel { level: var number } && number != ++levelBefore)
        {
            Mistake($"level {levelBefore} is missing");
            levelBefore = number;
        }
        stepBefore = step;
    }

    /// <summary>A misspelt key would be passed over without a word.</summary>
    void Keys(System.Text.Json.JsonElement source, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (source.ValueKind == System.Text.Json.JsonValueKind.Array)
        {
            var element = type.IsArray ? type.GetElementType()! : type.IsGenericType ? type.GetGenericArguments()[0] : null;
            if (element != null) foreach (var item in source.EnumerateArray()) Keys(item, element);
            return;
        }
        // Types of System, such as a dictionary, stop here, as their keys aren't names of fields.
        if (source.ValueKind != System.Text.Json.JsonValueKind.Object || type.Namespace?.StartsWith("System") == true) return;
        // A name that comes twice would make ToDictionary throw; the first field stays.
        var fields = Json.FieldsOf(type).DistinctBy(f => f.Name).ToDictionary(f => f.Name);
        foreach (var entry in source.EnumerateObject())
            if (!fields.TryGetValue(entry.Name, out var field)) Mistake($"{type.Name} has no \"{entry.Name}\"");
            else Keys(entry.Value, field.FieldType);
    }

    void Fields(object part)
    {
        foreach (var field in Json.FieldsOf(part.GetType()))
        {
            var value = field.GetValue(part);
            if (value == null) continue;
            foreach (var mark in field.GetCustomAttributes()) Follow(mark, field.Name, value);
            // A string is enumerable too, so it has to leave before the next test; its marks were
            // followed already.
            if (value is string || field.FieldType.IsPrimitive || field.FieldType.IsEnum) continue;
            if (value is IEnumerable many)
            {
                foreach (var item in many)
                    if (item is not null and not string && !item.GetType().IsPrimitive) Fields(item);
            }
            else if (field.FieldType.Namespace?.StartsWith("System") != true) Fields(value);
        }
    }

    void Follow(Attribute mark, string field, object value)
    {
        // A text is one value, not a row of characters.
        IEnumerable<object> all = value is IEnumerable many and not string ? many.Cast<object>() : [value];
        foreach (var one in all)
        {
            if (one is string text)
            {
                // Empty means that nothing is named, which is allowed.
                if (text.Length == 0) continue;
                if (mark is ReferenceAttribute reference && ids.TryGetValue(reference.Row, out var known) && !known.Contains(text))
                    Mistake($"{field}: there is no {reference.Row.Name} \"{text}\"");
                else if (mark is SpriteIdAttribute && !Sprites.Exists(text)) Mistake($"{field}: there is no picture \"{text}\"");
                else if (mark is TextKeyAttribute && !HasText(text)) Mistake($"{field}: there is no text \"{text}\"");
            }
            else if (mark is KindAttribute kind && one is KeyStringPair pair)
            {
                // Build can refuse a pair in two ways, by null or by throwing; both become
                // mistakes, so one bad pair doesn't end the check.
                try
                {
                    if (kind.Build(pair) == null) Mistake($"{field}: \"{pair.GetID()}\" is of another kind");
                }
                catch (Exception error)
                {
                    Mistake($"{field}: \"{pair.GetID()}\" with \"{pair.Value}\" can't be built: {error.Message}");
                }
            }
        }
    }
}
