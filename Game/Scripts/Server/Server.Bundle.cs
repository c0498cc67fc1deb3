namespace NSServer;

using System.IO.Compression;
using System.Text;

/// <summary>All tables of this version come as one file.</summary>
public sealed partial class Server
{
    const char EntryEnd = '\u00A6', PathEnd = '\u2021';

    static readonly Dictionary<string, string> config = [];

    public static string RepositoryData => $"repository_{App.Version}.data";

    /// <summary>The text of a table; empty when the bundle has none of that path.</summary>
    public static string GetData(string path) => config.GetValueOrDefault(path, "");

    /// <summary>Throws for a text that is no bundle, or only a part of one.</summary>
    public static void CacheRepositories(string text)
    {
        if (text.Length == 0) throw new InvalidDataException("The bundle is empty.");
        using var packed = new MemoryStream(Convert.FromBase64String(text));
        using var inflated = new ZLibStream(packed, CompressionMode.Decompress);
        using var reader = new StreamReader(inflated, Encoding.UTF8);
        Read(reader.ReadToEnd());
    }

    public static void Read(string text)
    {
        foreach (var entry in text.Split(EntryEnd))
            if (entry.Split(PathEnd) is [var path, var table]) config[path] = table;
    }
}
