namespace CopperKettle.Backend;

/// <summary>Collects what the game tells about its runs. It stays in the player's data folder.</summary>
sealed class Telemetry(string folder, string key)
{
    readonly CappedLog log = new(Path.Combine(folder, "telemetry.log"), limit: 2 << 20);

    public async Task<Answer> Add(Request request)
    {
        var text = await request.Text(65_536);
        using var message = JsonFields.Parse(text);
        var appKey = message.RootElement.Text("appKey");
        if (key == "" || !appKey.Equals(key, StringComparison.OrdinalIgnoreCase)) throw new Refusal(403, "unknown application");
        // The key is the same in every line, and a log gets passed on.
        log.Append(text.Replace(appKey, "<redacted>").ReplaceLineEndings(" "));
        return Answer.Plain("OK");
    }
}
