namespace Hollix;

using System.Globalization;
using System.Text.Json;

/// <summary>Small texts by key, kept in one file that only the player can read. Two programs may share it.</summary>
public static class Preferences
{
    static Dictionary<string, string>? values;
    /// <summary>The file has everything that was set here.</summary>
    static bool isSaved = true;

    /// <summary>Where a file that couldn't be read lies now.</summary>
    public static string? KeptAs { get; private set; }

    static string FilePath => Path.Combine(App.DataFolder, "preferences.json");

    static Dictionary<string, string> Values => values ??= Load();

    static Dictionary<string, string>? Read(int patience)
    {
        if (!Path.Exists(FilePath)) return null;
        var text = "";
        BusyFile.WhenFree(() => text = File.ReadAllText(FilePath), patience);
        return JsonSerializer.Deserialize<Dictionary<string, string>>(text);
    }

    static Dictionary<string, string> Load()
    {
        try
        {
            return Read(BusyFile.LongestCopy) ?? [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Preferences] {FilePath} can't be read and is set aside: {error.Message}");
            KeptAs = FilePath + ".unreadable";
            // Even a folder may stand in its place.
            if (Directory.Exists(FilePath)) Directory.Move(FilePath, KeptAs += DateTime.UtcNow.ToString("-yyyyMMdd-HHmmss", CultureInfo.InvariantCulture));
            else if (File.Exists(FilePath)) File.Move(FilePath, KeptAs, overwrite: true);
            return [];
        }
    }

    /// <summary>What another program has changed since must not be written over.</summary>
    static void TakeOver()
    {
        if (!isSaved) return;
        try
        {
            values = Read(BusyFile.LongestLook) ?? values;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            // It is being replaced right now, or broken: what is known here counts.
        }
    }

    public static bool Has(string key) => Values.ContainsKey(key);
    public static string Get(string key, string otherwise = "") => Values.GetValueOrDefault(key) ?? otherwise;

    public static void Set(string key, string value)
    {
        if (Values.GetValueOrDefault(key) == value) return;
        TakeOver();
        Values[key] = value;
        Save();
    }

    public static void Delete(string key)
    {
        if (!Values.ContainsKey(key)) return;
        TakeOver();
        Values.Remove(key);
        Save();
    }

    /// <summary>Written beside the old file and put in its place, so that a crash costs nothing.</summary>
    static void Save()
    {
        isSaved = false;
        if (App.DataFolder.Length == 0) return;
        try
        {
            Directory.CreateDirectory(App.DataFolder);
            var unfinished = FilePath + ".new";
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var stream = new FileStream(unfinished, options))
            {
                JsonSerializer.Serialize(stream, Values);
                stream.Flush(flushToDisk: true);
            }
            BusyFile.WhenFree(() => File.Move(unfinished, FilePath, overwrite: true));
            isSaved = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Preferences] {FilePath} can't be written: {error.Message}");
        }
    }

    internal static void Reset() => (values, isSaved, KeptAs) = (null, true, null);
}
