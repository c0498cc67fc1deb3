/*
 * Lets the rules read the content's JSON tables without a class for each. Tables parses a table
 * when it is first asked for and keeps its rows; a Row adds file and line to a Part, and a Part
 * walks the JSON. Whatever is missing or of another kind reads as an empty Part, "", 0 or an empty
 * array, so queries can chain fields without null checks.
 */
namespace CopperKettle.Trying;

using System.Text.Json;
using CopperKettle.Backend;

/// <summary>Any part of a table, as it is written.</summary>
readonly struct Part(JsonElement json)
{
    /// <summary>
    /// The default Part has the kind Undefined, which every member here answers with its empty
    /// value, so row["a"]["b"].Number is 0 even if "a" is missing.
    /// </summary>
    public Part this[string field] => json.ValueKind == JsonValueKind.Object && json.TryGetProperty(field, out var part) ? new(part) : default;
    public Part[] All => json.ValueKind == JsonValueKind.Array ? [.. json.EnumerateArray().Select(part => new Part(part))] : [];
    public string Text => json.ValueKind == JsonValueKind.String ? json.GetString()! : "";
    public bool IsNumber => json.ValueKind == JsonValueKind.Number;
    /// <summary>
    /// A missing number and a written 0 look the same here; IsNumber tells them apart.
    /// </summary>
    public double Number => json.ValueKind == JsonValueKind.Number ? json.GetDouble() : 0;
    public string Id => this["id"].Text;
    public double Value => this["value"].Number;
    /// <summary>
    /// "Crystal|50" becomes "Crystal" and "50". Splitting an empty text still gives one empty
    /// entry, so [0] exists, but [1] throws where there is no bar.
    /// </summary>
    public string[] Arguments => this["value"].Text.Split('|');
    public IEnumerable<double> Numbers => All.Select(part => part.Number);
    public IEnumerable<string> Texts => All.Select(part => part.Text);

    /// <summary>Everything below that has an id and arguments: rewards, conditions, effects.</summary>
    public IEnumerable<Part> Pairs => Below.Where(part => part.Id.Length > 0 && part["value"].Text.Length > 0);

    /// <summary>
    /// Goes depth first and yields objects only, each before what it contains, beginning with this
    /// one. Arrays are passed through, and plain values end the walk.
    /// </summary>
    public IEnumerable<Part> Below => json.ValueKind switch
    {
        JsonValueKind.Array => All.SelectMany(part => part.Below),
        JsonValueKind.Object => json.EnumerateObject().SelectMany(entry => new Part(entry.Value).Below).Prepend(this),
        _ => [],
    };
}

/// <summary>A row, and where it stands.</summary>
sealed record Row(Part Part, string Place)
{
    public Part this[string field] => Part[field];
    public string Id => Part.Id;
}

/// <summary>All tables by the path that the game knows, without ".json".</summary>
sealed class Tables(ContentSnapshot content)
{
    readonly Dictionary<string, Row[]> read = [];

    /// <summary>
    /// A table that doesn't exist is kept as an empty array as well, so rules that only go through
    /// its rows find nothing.
    /// </summary>
    public Row[] this[string name] => read.TryGetValue(name, out var rows) ? rows : read[name] = Read(name);

    /// <summary>
    /// Never null: an unknown id gives a row with an empty Part, whose place is just the table's
    /// name. Callers notice it by its empty Id.
    /// </summary>
    public Row Find(string name, string id) => this[name].FirstOrDefault(row => row.Id == id) ?? new(default, name);

    Row[] Read(string name)
    {
        if (!content.Tables.TryGetValue($"{name}.json", out var table)) return [];
        using var json = JsonDocument.Parse(table.Json);
        return [.. json.RootElement.GetProperty("repository").EnumerateArray().Select((row, i) => new Row(new(row.Clone()), $"{table.File}:{(i < table.RowLines.Count ? table.RowLines[i] : 1)}"))];
    }
}
