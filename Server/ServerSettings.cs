namespace CopperKettle.Backend;

using System.Security.Cryptography;
using System.Text.Json;

/// <summary>What the game and its server must agree on. Made on first run, kept with the player's data.</summary>
public sealed record ServerSettings
{
    public const string FileName = "server.json";
    public const int DefaultPort = 47376;

    /// <summary>Kept for good: clients remember the addresses they were given.</summary>
    public int Port { get; init; } = DefaultPort;

    /// <summary>48 hexadecimal digits, shared with the client.</summary>
    public string CipherKey { get; init; } = RandomDigits(24);

    /// <summary>What an installation without a name calls itself, whichever of its windows asks. It doesn't tell the key.</summary>
    public string FirstDevice => Convert.ToHexStringLower(SHA256.HashData(Convert.FromHexString(CipherKey)))[..32];

    /// <summary>Signs the platform's access tokens; the client has no use for it.</summary>
    public string SigningKey { get; init; } = RandomDigits(32);

    /// <summary>32 hexadecimal digits. Blank switches telemetry off.</summary>
    public string TelemetryKey { get; init; } = RandomDigits(16).ToUpperInvariant();

    /// <param name="damaged">Takes the file when it could not be read.</param>
    public static ServerSettings Load(string dataFolder, List<DamagedFile>? damaged = null)
    {
        DataFolder.Create(dataFolder);
        var path = Path.Combine(dataFolder, FileName);
        // Left by games that were killed while they wrote. They hold keys.
        foreach (var draft in Directory.GetFiles(dataFolder, FileName + ".*.new"))
            if (File.GetLastWriteTimeUtc(draft) < DateTime.UtcNow.AddDays(-1)) PrivateFile.TryDelete(draft);
        if (Path.Exists(path))
        {
            var known = Read(path);
            if (known != null) return known;
            var aside = PrivateFile.SetAside(path);
            damaged?.Add(new(path, aside));
            ServerLog.Warning($"The server's settings could not be read. New ones were made, the old file is {aside}.");
        }
        var fresh = new ServerSettings();
        // Another window may make them at the same moment: the first file counts.
        return PrivateFile.Write(path, fresh.ToJson(), replace: false) ? fresh : Read(path) ?? fresh;
    }

    public void Save(string dataFolder) => PrivateFile.Write(Path.Combine(dataFolder, FileName), ToJson(), replace: true);

    static ServerSettings? Read(string path)
    {
        try
        {
            var text = "";
            BusyFile.WhenFree(() => text = File.ReadAllText(path), BusyFile.LongestCopy);
            using var json = JsonDocument.Parse(text, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            var settings = new ServerSettings
            {
                Port = json.RootElement.GetProperty("port").GetInt32(),
                CipherKey = Text(json, "cipherKey"),
                SigningKey = Text(json, "signingKey"),
                TelemetryKey = Text(json, "telemetryKey"),
            };
            return settings.IsSound ? settings : null;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException or FormatException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static string Text(JsonDocument json, string name) => json.RootElement.GetProperty(name).GetString() ?? "";

    bool IsSound => Port is > 0 and <= 65535 && IsHex(CipherKey, 48) && IsHex(SigningKey, 64)
        && (TelemetryKey == "" || IsHex(TelemetryKey, 32));

    static bool IsHex(string text, int digits) => text.Length == digits && text.All(char.IsAsciiHexDigit);

    static string RandomDigits(int bytes) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));

    // Plain values without a character to escape.
    string ToJson() => $$"""
        {
          "port": {{Port}},
          "cipherKey": "{{CipherKey}}",
          "signingKey": "{{SigningKey}}",
          "telemetryKey": "{{TelemetryKey}}"
        }

        """;
}
