namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

/// <summary>
/// A drawing kept as text. Reading one takes some 20 ms, so the recorded picture is kept in the cache folder under the
/// hash of its text, and read from there in a fraction of that.
/// </summary>
public sealed class Drawing
{
    readonly Dictionary<string, SKRect> slots = [];

    public required string File { get; init; }
    public SKPicture Picture { get; private set; } = null!;
    public Vector2 Size { get; private set; }
    /// <summary>Edges that keep their size when the drawing is stretched: left, top, right, bottom.</summary>
    public Vector4 Border { get; private set; }
    /// <summary>Where the content of a frame begins: left, top, right, bottom.</summary>
    public Vector4 Padding { get; private set; }
    /// <summary>The point that belongs on the lower corner of the footprint.</summary>
    public Vector2 Anchor { get; private set; }
    /// <summary>Tiles along x and y.</summary>
    public Vector2 Footprint { get; private set; }

    /// <summary>A place that the game fills, in the drawing's units, y down.</summary>
    public bool TryGetSlot(string name, out SKRect place) => slots.TryGetValue(name, out place);

    public static Drawing Load(string file) => From(System.IO.File.ReadAllBytes(file), file);

    /// <param name="file">Named when something is wrong with the text.</param>
    public static Drawing From(byte[] text, string file)
    {
        var drawing = new Drawing { File = file };
        drawing.ReadMarks(text);
        drawing.Picture = Cached(text) ?? Record(text, file);
        return drawing;
    }

    /// <summary>It was recorded before; showing it costs next to nothing.</summary>
    public static bool IsReady(string file) => CacheFile(System.IO.File.ReadAllBytes(file)) is { } cache && System.IO.File.Exists(cache);

    static string? CacheFile(byte[] text)
    {
        if (App.CacheFolder.Length == 0) return null;
        var name = Convert.ToHexString(SHA256.HashData(text).AsSpan(0, 16));
        return Path.Combine(App.CacheFolder, "drawings", $"{SkiaSharpVersion.Native.ToString(2)}-{name}.skp");
    }

    /// <summary>For a text whose parts are drawings of their own.</summary>
    internal static bool IsMarkedReady(byte[] text) => CacheFile(text) is { } file && System.IO.File.Exists(file + ".ready");

    internal static void MarkReady(byte[] text)
    {
        if (CacheFile(text) is { } file && !IsMarkedReady(text)) Keep(file + ".ready", SKData.CreateCopy([1]));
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

    void ReadMarks(byte[] text)
    {
        using var reader = XmlReader.Create(new MemoryStream(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        var box = Numbers(reader.GetAttribute("viewBox"), 4);
        Size = new Vector2(box[2], box[3]);
        Border = Four(reader.GetAttribute("data-slice"));
        Padding = Four(reader.GetAttribute("data-pad"));
        var anchor = Numbers(reader.GetAttribute("data-anchor"), 2);
        Anchor = new Vector2(anchor[0], anchor[1]);
        var footprint = Numbers(reader.GetAttribute("data-footprint"), 2);
        Footprint = new Vector2(footprint[0], footprint[1]);
        while (reader.Read())
        {
            if (reader.NodeType != XmlNodeType.Element || reader.GetAttribute("id") is not { } id || !id.StartsWith("slot:")) continue;
            float Get(string name) => Numbers(reader.GetAttribute(name), 1)[0];
            slots[id[5..]] = SKRect.Create(Get("x"), Get("y"), Get("width"), Get("height"));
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
