namespace CopperKettle.Trying;

using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Hollix;

/// <summary>Files that no reader understands. With one of them the game may not even begin, and much that is sound would seem to lack something.</summary>
static class ReadableFiles
{
    static readonly JsonDocumentOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static IEnumerable<string> Mistakes(string folder) =>
        from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).AsParallel().AsOrdered()
        let mistake = MistakeIn(file)
        where mistake != null
        select $"{Path.GetRelativePath(folder, file)}:{mistake}";

    static bool IsNoColour(XAttribute attribute) =>
        attribute.Name.LocalName is "fill" or "stroke" or "stop-color" && attribute.Value.StartsWith('#') && !Color.TryParse(attribute.Value, out _);

    static string? MistakeIn(string file)
    {
        try
        {
            if (file.EndsWith(".json", StringComparison.Ordinal)) JsonDocument.Parse(File.ReadAllText(file), options).Dispose();
            else if (file.EndsWith(".xml", StringComparison.Ordinal)) XmlFile.Read(file);
            else if (file.EndsWith(".svg", StringComparison.Ordinal) && XmlFile.Read(file).Descendants().Attributes().FirstOrDefault(IsNoColour) is { } colour)
                return $"{((IXmlLineInfo)colour).LineNumber}: '{colour.Value}' is no colour";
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
