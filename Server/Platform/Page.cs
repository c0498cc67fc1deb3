namespace CopperKettle.Backend;

using System.Text.Json.Nodes;

/// A page as the game's window draws it. README.md beside this file describes the form.
static class Page
{
    public static JsonObject Document(string name, string title, string icon, JsonObject?[] items, string[] messages) => new()
    {
        ["name"] = name,
        ["title"] = title,
        ["icon"] = icon,
        ["items"] = new JsonArray([.. items.Where(item => item != null)]),
        ["messages"] = new JsonArray([.. messages]),
    };

    public static JsonObject Text(string text, string style = "plain", string icon = "") =>
        new() { ["kind"] = "text", ["text"] = text, ["style"] = style, ["icon"] = icon };

    public static JsonObject Rule(string text) => new() { ["kind"] = "rule", ["text"] = text };

    public static JsonObject Input(string name, string hint, string value = "", bool secret = false) =>
        new() { ["kind"] = "input", ["name"] = name, ["hint"] = hint, ["value"] = value, ["secret"] = secret };

    public static JsonObject Button(string text, string action, string style) =>
        new() { ["kind"] = "button", ["text"] = text, ["action"] = action, ["style"] = style };

    public static JsonObject Row(params JsonObject[] items) => new() { ["kind"] = "row", ["items"] = new JsonArray([.. items]) };

    public static JsonObject Card(string icon, int count, string title, string note, JsonObject button) =>
        new() { ["kind"] = "card", ["icon"] = icon, ["count"] = count, ["title"] = title, ["note"] = note, ["button"] = button };

    public static JsonObject Packs(IEnumerable<JsonObject> cards) => new() { ["kind"] = "packs", ["items"] = new JsonArray([.. cards]) };
}
