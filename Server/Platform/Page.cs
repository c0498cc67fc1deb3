namespace CopperKettle.Backend;

using System.Text.Json.Nodes;

/// <summary>A page as the game's window draws it. README.md beside this file describes the form.</summary>
static class Page
{
    public static JsonObject Document(string name, string title, JsonObject?[] items, string icon = "", int iconSize = 96, string submit = "") => new()
    {
        ["name"] = name,
        ["icon"] = icon,
        ["iconSize"] = iconSize,
        ["title"] = title,
        ["items"] = new JsonArray([.. items.Where(item => item != null)]),
        ["submit"] = submit,
        ["messages"] = new JsonArray(),
    };

    /// <summary>The page is over: the game takes over with a message.</summary>
    public static JsonObject Done(string message) => Document("done", "", []).Saying(message);

    public static JsonObject Saying(this JsonObject page, string message)
    {
        page["messages"]!.AsArray().Add(message);
        return page;
    }

    public static JsonObject Text(string text, string style = "plain", string icon = "") =>
        new() { ["kind"] = "text", ["text"] = text, ["style"] = style, ["icon"] = icon };

    public static JsonObject Rule(string text) => new() { ["kind"] = "rule", ["text"] = text };

    public static JsonObject Input(string name, string hint, string value = "", bool secret = false) =>
        new() { ["kind"] = "input", ["name"] = name, ["hint"] = hint, ["value"] = value, ["secret"] = secret };

    /// <summary>Width 0: as wide as its place.</summary>
    public static JsonObject Button(string text, string action, string style, int width = 0) =>
        new() { ["kind"] = "button", ["text"] = text, ["action"] = action, ["style"] = style, ["width"] = width };

    public static JsonObject Row(params JsonObject[] items) => new() { ["kind"] = "row", ["items"] = new JsonArray([.. items]) };

    public static JsonObject Card(string icon, int count, string title, string note, JsonObject button) =>
        new() { ["kind"] = "card", ["icon"] = icon, ["count"] = count, ["title"] = title, ["note"] = note, ["button"] = button };

    public static JsonObject Packs(IEnumerable<JsonObject> cards) => new() { ["kind"] = "packs", ["items"] = new JsonArray([.. cards]) };
}
