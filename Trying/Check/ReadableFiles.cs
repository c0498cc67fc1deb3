namespace CopperKettle.Trying;

using System.Text.Json;
using System.Xml;
using Hollix;

/// <summary>Drawings, templates and lists that no reader understands: with one of them the game may not even begin.</summary>
static class ReadableFiles
{
    static readonly JsonDocumentOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <param name="isKnown">Whether somebody else has looked at a file.</param>
    public static IEnumerable<string> Mistakes(string folder, Func<string, bool> isKnown) =>
        from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).AsParallel().AsOrdered()
        where !isKnown(file)
        let mistake = MistakeIn(file)
        where mistake != null
        select $"{Path.GetRelativePath(folder, file)}:{mistake}";

    static string? MistakeIn(string file)
    {
        try
        {
            if (file.EndsWith(".json")) JsonDocument.Parse(File.ReadAllText(file), options).Dispose();
            else if (file.EndsWith(".xml") || file.EndsWith(".svg")) XmlFile.Read(file);
            return null;
        }
        catch (JsonException error)
        {
            return $"{error.LineNumber + 1}: {error.Message.Split(" LineNumber:")[0]}";
        }
        catch (XmlException error)
        {
            return $"{error.LineNumber}: {error.Message}";
        }
    }
}
