namespace CopperKettle.Backend;

using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>Reads a table as people write it and writes it as the game reads it: no comments, and every dated row once for each of its windows.</summary>
static class TableReader
{
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static ContentTable Read(string path, string file, ReadOnlySpan<byte> source, params DateTime[] moments)
    {
        var json = new MemoryStream();
        var rowLines = new List<int>();
        using (var writer = new Utf8JsonWriter(json, plain))
        {
            writer.WriteStartObject();
            writer.WriteStartArray("repository");
            var lines = new SourceLines(source);
            var reader = new Utf8JsonReader(source, SourceLines.Readable);
            var isPlain = IsPlain(source);
            FindRows(ref reader);
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            {
                var line = lines.At(reader.TokenStartIndex);
                if (isPlain)
                {
                    Copy(writer, ref reader, source);
                    rowLines.Add(line);
                    continue;
                }
                using var row = JsonDocument.ParseValue(ref reader);
                try
                {
                    for (var copies = DatedEntries.Write(writer, row.RootElement, moments); copies > 0; copies--) rowLines.Add(line);
                }
                catch (FormatException error)
                {
                    throw new JsonException(error.Message, null, line - 1, null);
                }
            }
            while (reader.Read()) ;
            writer.WriteEndArray();
            writer.WriteEndObject();
        }
        return new(path, file, KeepSeparators(Encoding.UTF8.GetString(json.GetBuffer(), 0, (int)json.Length)), rowLines);
    }

    static void FindRows(ref Utf8JsonReader reader)
    {
        if (reader.Read() && reader.TokenType == JsonTokenType.StartObject && reader.Read() && reader.ValueTextEquals("repository")
            && reader.Read() && reader.TokenType == JsonTokenType.StartArray) return;
        throw new JsonException("""a table is written {"repository": [rows]}""", null, 0, null);
    }

    /// <summary>Most tables have nothing to fill in. They are copied piece by piece: the game waits for this at every start.</summary>
    static bool IsPlain(ReadOnlySpan<byte> source) => source.IndexOf("\"$"u8) < 0 && source.IndexOf("{month}"u8) < 0 && source.IndexOf("{week}"u8) < 0
        && source.IndexOf("{start"u8) < 0 && source.IndexOf("{end"u8) < 0;

    static void Copy(Utf8JsonWriter writer, ref Utf8JsonReader reader, ReadOnlySpan<byte> source)
    {
        var depth = reader.CurrentDepth;
        do
        {
            switch (reader.TokenType)
            {
                case JsonTokenType.StartObject: writer.WriteStartObject(); break;
                case JsonTokenType.EndObject: writer.WriteEndObject(); break;
                case JsonTokenType.StartArray: writer.WriteStartArray(); break;
                case JsonTokenType.EndArray: writer.WriteEndArray(); break;
                case JsonTokenType.PropertyName: writer.WritePropertyName(reader.GetString()!); break;
                default: writer.WriteRawValue(source[(int)reader.TokenStartIndex..(int)reader.BytesConsumed], skipInputValidation: true); break;
            }
        }
        while ((reader.CurrentDepth > depth || reader.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray) && reader.Read());
    }

    /// <summary>The bundle parts its entries with these two; inside a text they are written as codes.</summary>
    static string KeepSeparators(string json) => json.Replace("¦", "\\u00A6").Replace("‡", "\\u2021");
}
