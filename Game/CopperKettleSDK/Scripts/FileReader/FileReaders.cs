namespace NSCopperKettle.FileReader;

using NSServer;

/// <summary>
/// Where a table's text comes from: a file of the same path in the player's data folder, to try a changed table,
/// else the configuration bundle.
/// </summary>
public sealed class RepositoryFileReader
{
    public string GetPersistentDataPath() => App.DataFolder;

    public string ReadFromPersistentData(string fileName)
    {
        var file = Path.Combine(GetPersistentDataPath(), fileName);
        return File.Exists(file) ? File.ReadAllText(file) : "";
    }

    public string ReadFromStreamingAssets(string fileName) => Server.GetData(fileName);

    public string ReadFile(string fileName)
    {
        var changed = ReadFromPersistentData(fileName);
        return changed.Length > 0 ? changed : ReadFromStreamingAssets(fileName);
    }
}

public static class FileReaders
{
    public static RepositoryFileReader Get { get; } = new();
}
