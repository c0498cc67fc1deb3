namespace CopperKettle.Trying;

using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.RegularExpressions;
using CopperKettle.Backend;
using Hollix;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSGameTask.Model;
using NSReward.Model;
using Quillet;
using Model = NSCopperKettle.Base.Model;

/// <summary>Reads each table as the running game has it, and follows the marks of its rows to what they name.</summary>
sealed partial class TableCheck(ContentSnapshot content, string folder)
{
    static readonly Type[] tableKinds = [typeof(JsonRepository<,>), typeof(ServerRepository<,>)];

    readonly List<string> mistakes = [];
    readonly Dictionary<Type, HashSet<string>> ids = [];
    readonly HashSet<string> written = [.. content.Texts["en"].Values.Select(text => text.Value)];
    ContentTable? table;
    int row;

    public IEnumerable<string> Mistakes()
    {
        var tables = Scenes.All<Component>(includeInactive: true).Where(c => TableOf(c.GetType()) != null).ToArray();
        var paths = new HashSet<string>();
        foreach (var repository in tables)
        {
            var type = RowOf(repository.GetType());
            if (!ids.TryGetValue(type, out var known)) ids[type] = known = [];
            known.UnionWith(Rows(repository).Select(r => r.GetID()));
        }
        foreach (var repository in tables)
        {
            var path = (string)repository.GetType().GetMethod("JsonFile", BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(repository, null)!;
            paths.Add(path);
            if (content.Tables.GetValueOrDefault(path) is { } found) Table(found, Rows(repository));
        }
        return mistakes.Concat(Kinds.Unexplained).Concat(content.Tables.Values.Where(t => !paths.Contains(t.Path)).Select(t => $"{t.File}:1: no part of the game reads this table"));
    }

    internal static Type? TableOf(Type type)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (at.IsGenericType && tableKinds.Contains(at.GetGenericTypeDefinition())) return at;
        return null;
    }

    static Type RowOf(Type repository) => TableOf(repository)!.GetGenericArguments()[1];
    static IEnumerable<Model> Rows(Component repository) =>
        ((IEnumerable)repository.GetType().GetMethod("GetAll", [])!.Invoke(repository, null)!).Cast<Model>();

    /// <summary>Whether a table of the running game has this row.</summary>
    internal static bool Has(Type kind, string id) =>
        Scenes.All<Component>(includeInactive: true).Any(c => TableOf(c.GetType()) != null && RowOf(c.GetType()) == kind && Rows(c).Any(row => row.GetID() == id));

    bool HasText(string key) => content.Texts["en"].ContainsKey(key);
    void Mistake(string text) => mistakes.Add($"{table!.File}:{LineOf(text)}: {text}");

    /// <summary>Where most of what the mistake names stands in its row.</summary>
    int LineOf(string mistake)
    {
        if (row >= table!.RowLines.Count) return 1;
        var first = table.RowLines[row];
        // Rows that come back share their lines.
        var next = table.RowLines.Where(line => line > first).DefaultIfEmpty(int.MaxValue).Min();
        string[] named = [.. Named().Matches(mistake).Select(match => match.Value.Trim('"')).Distinct()];
        var lines = File.ReadLines(Path.Combine(folder, table.File)).Skip(first - 1).Take(next - first);
        return first + lines.Index().MaxBy(line => named.Count(line.Item.Contains)).Index;
    }

    [GeneratedRegex("\"[^\"]+\"|^\\w+|-?\\d+")]
    private static partial Regex Named();

    void Table(ContentTable found, IEnumerable<Model> rows)
    {
        table = found;
        row = 0;
        var seen = new HashSet<string>();
        using var json = JsonDocument.Parse(found.Json);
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
            row++;
        }
    }

    /// <summary>A misspelt key would be passed over without a word.</summary>
    void Keys(JsonElement source, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (source.ValueKind == JsonValueKind.Array)
        {
            var element = type.IsArray ? type.GetElementType()! : type.IsGenericType ? type.GetGenericArguments()[0] : null;
            if (element != null) foreach (var item in source.EnumerateArray()) Keys(item, element);
            if (!Rule.Rises(source.EnumerateArray().Select(item => new Part(item)["neededToLevel"]).Where(step => step.IsNumber).Select(step => step.Number)))
                Mistake($"each {element?.Name} needs more than the one before");
            return;
        }
        if (source.ValueKind != JsonValueKind.Object || type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true) return;
        var fields = Json.FieldsOf(type).DistinctBy(f => f.Name).ToDictionary(f => f.Name);
        foreach (var entry in source.EnumerateObject())
            if (!fields.TryGetValue(entry.Name, out var field)) Mistake($"{type.Name} has no \"{entry.Name}\"");
            else Keys(entry.Value, field.FieldType);
    }

    void Fields(object part)
    {
        if (part.GetType().GetCustomAttribute<NamesKindAttribute>() is { } named)
        {
            string Written(string field) => part.GetType().GetField(field)?.GetValue(part) as string ?? "";
            Kind(named.Kind, named.Family, new KeyStringPair(Written(named.Kind), Written(named.Arguments)));
        }
        if (part is StartEndDateModel { startDate: { } start, endDate: { } end } time && IsDate(start) && IsDate(end) && time.StartDate >= time.EndDate) Mistake("ends before it begins");
        if (part is Range<int> { Min: var least, Max: var most } && least > most) Mistake($"{least} to {most} is no range");
        if (part is Range<float> { Min: var from, Max: var to } && from > to) Mistake($"{from} to {to} is no range");
        foreach (var field in Json.FieldsOf(part.GetType()))
        {
            var value = field.GetValue(part);
            if (value == null) continue;
            foreach (var mark in field.GetCustomAttributes()) Follow(mark, field.Name, value);
            var lowest = field.GetCustomAttribute<AtLeastAttribute>()?.Least ?? 0;
            foreach (var number in Numbers(value)) if (number < lowest) Mistake($"{field.Name}: {number} is less than {lowest}");
            if (value is string || field.FieldType.IsPrimitive || field.FieldType.IsEnum) continue;
            if (value is IEnumerable many)
            {
                foreach (var item in many)
                    if (item is not null and not string && !item.GetType().IsPrimitive) Fields(item);
            }
            else if (field.FieldType.Namespace?.StartsWith("System", StringComparison.Ordinal) != true) Fields(value);
        }
    }

    void Follow(Attribute mark, string field, object value)
    {
        switch (mark)
        {
            case ReferenceAttribute reference: Each(text => Refers(field, reference.Row, text)); break;
            case SpriteIdAttribute picture: Each(text => Wants(Sprites.Exists(picture.Prefix + text), field, "picture", picture.Prefix + text)); break;
            case ColourNameAttribute: Each(text => Wants(Theme.Current.Colours.ContainsKey(text), field, "colour", text)); break;
            case StoryNameAttribute: Each(text => Wants(StoryFiles.Names.Contains(text), field, "story", text)); break;
            case LoadedAttribute loaded: Each(text => Wants(loaded.Kinds.Any(kind => RemoteContent.Has(text, kind)), field, "figure, scene or picture", text)); break;
            case PictureFileAttribute: Each(text => Wants(IsPicture(text), field, "picture", text)); break;
            case DateAttribute: Each(text => Wants(IsDate(text), field, "date", text)); break;
            case TextKeyAttribute key: Each(text => Wants(HasText(text + key.Suffix), field, "text", text + key.Suffix)); break;
            case KindAttribute kind:
                foreach (var pair in value as IEnumerable<KeyStringPair> ?? [(KeyStringPair)value]) Kind(field, kind, pair);
                break;
        }

        void Each(Action<string> follow)
        {
            if (Texts(value) is not { } texts) Mistake($"{field}: the mark of a {value.GetType().Name} can't be followed");
            else foreach (var text in texts.Where(text => text.Length > 0)) follow(text);
        }
    }

    bool IsPicture(string link) => link.Split('/') is [var feature, var file] && File.Exists(Path.Combine(folder, feature, "Pictures", file));

    /// <summary>What has no text shows its key.</summary>
    bool IsText(string shown, string amount) => written.Contains(shown) || written.Any(text => LocalizationRepository.Fill(text, amount) == shown);

    static bool IsDate(string text)
    {
        try
        {
            return StartEndDateModel.ParseUtc(text) > default(DateTime);
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>Texts, also as the ids of pairs and in lists of lists.</summary>
    static IEnumerable<string>? Texts(object? value) => value switch
    {
        null => [],
        string text => [text],
        ListModelString list => list.List,
        ListListModelString lists => lists.List.SelectMany(list => list.List),
        ListString list => list.List,
        Model pair => [pair.GetID()],
        IEnumerable many when many.Cast<object?>().Select(Texts).ToArray() is var all && all.All(one => one != null) => all.SelectMany(one => one!),
        _ => null,
    };

    /// <summary>The field's own numbers; those of its parts are asked with the parts.</summary>
    static IEnumerable<double> Numbers(object value) =>
        (value is IEnumerable many and not string ? many.Cast<object?>() : [value]).Where(one => one is int or long or float or double).Select(Convert.ToDouble);

    void Wants(bool isThere, string field, string what, string id)
    {
        if (!isThere) Mistake($"{field}: there is no {what} \"{id}\"");
    }

    void Refers(string field, Type kind, string id)
    {
        if (!ids.TryGetValue(kind, out var known)) Mistake($"{field}: no table has rows of the kind {kind.Name}");
        else Wants(known.Contains(id), field, kind.Name, id);
    }

    void Kind(string field, KindAttribute kind, KeyStringPair pair)
    {
        try
        {
            if (kind.Build(pair) is not { } built)
            {
                Mistake($"{field}: \"{pair.GetID()}\" is of another kind");
                return;
            }
            if (pair.Value is { Length: > 0 } && built is Reward reward && reward.GetRewardAmount() < 1) Mistake($"{field}: {pair.GetID()} of \"{pair.Value}\" gives nothing");
            if (built is Reward { } shown && shown.GetSpriteId() is { Length: > 0 } sprite)
            {
                Wants(Sprites.Exists(sprite), $"{field}: {pair.GetID()}", "picture", sprite);
                Wants(IsText(shown.GetLocalizedName(), $"{shown.GetRewardAmount()}"), $"{field}: {pair.GetID()}", "text", shown.GetLocalizedName());
            }
            if (built is GameTaskInstance { StepsNeeded: < 1 }) Mistake($"{field}: {pair.GetID()} of \"{pair.Value}\" is done before it begins");
            if (Kinds.MistakeIn(built, pair.Value ?? "") is { } mistake) Mistake($"{field}: {pair.GetID()} {mistake}");
            foreach (var argument in built.GetType().GetCustomAttributes<ArgumentAttribute>())
                foreach (var id in built.ArgsArray.ElementAtOrDefault(argument.Place)?.Split(',') ?? [])
                    if (id != argument.Or) Refers($"{field}: {pair.GetID()}", argument.Row, id);
            foreach (var property in built.GetType().GetProperties())
                foreach (var mark in property.GetCustomAttributes()) Follow(mark, $"{field}: {pair.GetID()}", property.GetValue(built)!);
        }
        catch (Exception error)
        {
            Mistake($"{field}: \"{pair.GetID()}\" with \"{pair.Value}\" can't be built: {error.Message}");
        }
    }
}
