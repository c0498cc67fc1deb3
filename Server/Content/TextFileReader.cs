namespace CopperKettle.Backend;

using System.Globalization;
using System.Text.Json;

/// <summary>One text that players read, and where it was written.</summary>
public sealed record ContentText(string Value, string File, int Line);

/// <summary>Reads a feature's texts in one language: {"key": "text"}. Keys with {month} or {week} go along with the rows of that name.</summary>
static class TextFileReader
{
    public static List<(string Key, ContentText Text)> Read(string file, string language, ReadOnlySpan<byte> source, DateTime now)
    {
        var culture = CultureInfo.GetCultureInfo(language);
        var texts = new List<(string, ContentText)>();
        var lines = new SourceLines(source);
        var reader = new Utf8JsonReader(source, SourceLines.Readable);
        reader.Read();
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("""texts are written {"key": "text"}""", null, 0, null);
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var line = lines.At(reader.TokenStartIndex);
            var key = reader.GetString()!;
            reader.Read();
            if (reader.TokenType != JsonTokenType.String) throw new JsonException($"\"{key}\" is no text", null, line - 1, null);
            var text = reader.GetString()!;
            var kind = CalendarWindow.KindIn(key);
            if (kind == "")
            {
                texts.Add((key, new(text, file, line)));
                continue;
            }
            foreach (var window in CalendarWindow.Around(kind, now))
                texts.Add((window.Fill(key, culture), new(window.Fill(text, culture), file, line)));
        }
        while (reader.Read()) ;
        return texts;
    }
}
