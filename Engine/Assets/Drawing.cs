namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

/// <summary>
/// A drawing kept as text. Reading one takes some 10 ms, so the recorded picture is kept in the cache folder under the
/// hash of its text, and read from there in a fraction of that.
/// </summary>
public sealed class Drawing : Artwork
{
    const string Recorded = ".skp";

    readonly Dictionary<string, SpriteSlot> slots = [];
    /// <summary>Where the drawing's own coordinates begin.</summary>
    readonly Vector2 corner;
    readonly string key;

    public string File { get; }
    public SKPicture Picture { get; }

    Drawing(byte[] text, string file)
    {
        File = file;
        using var reader = XmlReader.Create(new MemoryStream(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        var box = Numbers(reader.GetAttribute("viewBox"), 4);
        Size = new Vector2(box[2], box[3]);
        Border = new Vector4(Numbers(reader.GetAttribute("data-slice"), 4));
        corner = new Vector2(box[0], box[1]);
        Anchor = reader.GetAttribute("data-anchor") is { } point && Numbers(point, 2) is var anchor ? new Vector2(anchor[0], anchor[1]) - corner : Size / 2;
        var footprint = Numbers(reader.GetAttribute("data-footprint"), 2);
        Footprint = new Vector2(footprint[0], footprint[1]);
        if (text.AsSpan().IndexOf("\"slot:"u8) >= 0) ReadSlots(reader);
        key = DrawingCache.KeyOf(text);
        Picture = Kept() ?? Record(text);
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

    // ---- kept between two runs

    /// <summary>So many pixels take long enough to be kept, too.</summary>
    const int Large = 500_000;
    /// <summary>While the window is pulled larger, no size is worth a file.</summary>
    static readonly TimeSpan settled = TimeSpan.FromSeconds(3);

    int requests;

    /// <summary>It was recorded before; showing it costs next to nothing.</summary>
    public static bool IsReady(string file) => DrawingCache.Has(DrawingCache.KeyOf(System.IO.File.ReadAllBytes(file)) + Recorded);

    SKPicture? Kept()
    {
        using var data = DrawingCache.Read(key + Recorded);
        return data == null ? null : SKPicture.Deserialize(data);
    }

    SKPicture Record(byte[] text)
    {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(text);
        var picture = svg.Load(stream) ?? throw new InvalidDataException($"{File} can't be drawn.");
        using var data = picture.Serialize();
        DrawingCache.Keep(key + Recorded, data);
        return SKPicture.Deserialize(data)!;
    }

    internal override SKImage Make(int width, int height)
    {
        if (width * height < Large) return base.Make(width, height);
        var (name, info) = ($"{key}-{width}x{height}.pixels", Pixels.Info(width, height));
        if (DrawingCache.Read(name) is { } data)
        {
            if (data.Size == info.BytesSize) return SKImage.FromPixels(info, data, info.RowBytes);
            data.Dispose();
        }
        _ = KeepPixels(name, width, height, ++requests);
        return Pixels.PaintInStrips(width, height, canvas => PaintAt(canvas, width, height));
    }

    async Task KeepPixels(string name, int width, int height, int request)
    {
        await Task.Delay(settled).ConfigureAwait(false);
        if (request != requests) return;
        using var image = base.Make(width, height);
        using var pixels = image.PeekPixels();
        using var data = SKData.CreateCopy(pixels.GetPixelSpan<byte>());
        DrawingCache.Forget(key + "-*.pixels");
        DrawingCache.Keep(name, data);
    }

    // ---- marks in the text

    void ReadSlots(XmlReader reader)
    {
        while (reader.Read())
        {
            if (reader.NodeType != XmlNodeType.Element || reader.GetAttribute("id") is not { } id || !id.StartsWith("slot:", StringComparison.Ordinal)) continue;
            float Get(string name) => Numbers(reader.GetAttribute(name), 1)[0];
            var size = new Vector2(Get("width"), Get("height"));
            var middle = new Vector2(Get("x"), Get("y")) - corner + size / 2 - Anchor;
            slots[id[5..]] = new SpriteSlot(middle with { Y = -middle.Y }, size);
        }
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
