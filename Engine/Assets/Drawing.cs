namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

/// <summary>
/// A drawing kept as text. Reading one takes some 10 ms, so the recorded picture is kept in the cache folder under the
/// hash of its text, and read from there in a fraction of that.
/// </summary>
public sealed class Drawing : Artwork
{
    readonly Dictionary<string, SpriteSlot> slots = [];
    /// <summary>Where the drawing's own coordinates begin.</summary>
    readonly Vector2 corner;

    public string File { get; }
    public SKPicture Picture { get; }

    Drawing(byte[] text, string file)
    {
        File = file;
        using var reader = XmlReader.Create(new MemoryStream(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        var box = Numbers(reader.GetAttribute("viewBox"), 4);
        Size = new Vector2(box[2], box[3]);
        Border = Four(reader.GetAttribute("data-slice"));
        Padding = Four(reader.GetAttribute("data-pad"));
        corner = new Vector2(box[0], box[1]);
        Anchor = reader.GetAttribute("data-anchor") is { } point && Numbers(point, 2) is var anchor ? new Vector2(anchor[0], anchor[1]) - corner : Size / 2;
        var footprint = Numbers(reader.GetAttribute("data-footprint"), 2);
        Footprint = new Vector2(footprint[0], footprint[1]);
        if (text.AsSpan().IndexOf("\"slot:"u8) >= 0 || text.AsSpan().IndexOf("\"plot:"u8) >= 0) ReadSlots(reader);
        Picture = Cached(text) ?? Record(text, file);
    }

    public static Drawing Load(string file) => From(System.IO.File.ReadAllBytes(file), file);

    /// <param name="file">Named when something is wrong with the text.</param>
    public static Drawing From(byte[] text, string file)
    {
        try
        {
            return new Drawing(text, file);
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"{file}({error.LineNumber}): {error.Message}", error);
        }
    }

    public override bool TryGetSlot(string name, out SpriteSlot slot) => slots.TryGetValue(name, out slot);

    internal override void Paint(SKCanvas canvas) => canvas.DrawPicture(Picture);

    // ---- the cache

    /// <summary>It was recorded before; showing it costs next to nothing.</summary>
    public static bool IsReady(string file) => CacheFile(System.IO.File.ReadAllBytes(file)) is { } cache && System.IO.File.Exists(cache);

    static string CachePlace => Path.Combine(App.CacheFolder, "drawings");

    internal static void ClearCache()
    {
        try
        {
            if (App.CacheFolder.Length > 0 && Directory.Exists(CachePlace)) Directory.Delete(CachePlace, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Drawing] The cache can't be emptied: {error.Message}");
        }
    }

    static string? CacheFile(byte[] text)
    {
        if (App.CacheFolder.Length == 0) return null;
        var name = Convert.ToHexString(SHA256.HashData(text).AsSpan(0, 16));
        return Path.Combine(CachePlace, $"{SkiaSharpVersion.Native.ToString(2)}-{name}.skp");
    }

    static SKPicture? Cached(byte[] text)
    {
        if (CacheFile(text) is not { } file || !System.IO.File.Exists(file)) return null;
        try
        {
            using var data = SKData.Create(file);
            return SKPicture.Deserialize(data);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static SKPicture Record(byte[] text, string file)
    {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(text);
        var picture = svg.Load(stream) ?? throw new InvalidDataException($"{file} can't be drawn.");
        using var data = picture.Serialize();
        if (CacheFile(text) is { } cache) Keep(cache, data);
        return SKPicture.Deserialize(data)!;
    }

    /// <summary>A cache that can't be written is only slower.</summary>
    static void Keep(string file, SKData data)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            var unfinished = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
            using (var stream = System.IO.File.Create(unfinished)) data.SaveTo(stream);
            System.IO.File.Move(unfinished, file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Drawing] The cache can't be written: {error.Message}");
        }
    }

    // ---- marks in the text

    void ReadSlots(XmlReader reader)
    {
        while (reader.Read())
        {
            if (reader.NodeType != XmlNodeType.Element || reader.GetAttribute("id") is not { } id) continue;
            if (!id.StartsWith("slot:") && !id.StartsWith("plot:")) continue;
            float Get(string name) => Numbers(reader.GetAttribute(name), 1)[0];
            var size = new Vector2(Get("width"), Get("height"));
            var middle = new Vector2(Get("x"), Get("y")) - corner + size / 2 - Anchor;
            slots[id[5..]] = new SpriteSlot(middle with { Y = -middle.Y }, size);
        }
    }

    static Vector4 Four(string? text)
    {
        var n = Numbers(text, 4);
        return new Vector4(n[0], n[1], n[2], n[3]);
    }

    static float[] Numbers(string? text, int count)
    {
        var result = new float[count];
        if (text == null) return result;
        var parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < Math.Min(count, parts.Length); i++) result[i] = float.Parse(parts[i], CultureInfo.InvariantCulture);
        return result;
    }
}
