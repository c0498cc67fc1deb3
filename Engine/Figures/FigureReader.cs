namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

/// <summary>
/// Cuts a composed figure into pieces that move with their bones. It reads the few SVG elements that the parts are drawn
/// with, which takes a tenth of the time of a general reader; anything else is an error.
/// </summary>
sealed class FigureReader
{
    /// <summary>What an element takes over from those around it.</summary>
    sealed record Style(SKMatrix Matrix, string Fill, string Stroke, float Width, bool Round, SKPath? Clip);

    readonly Dictionary<string, XElement> known = [];
    readonly List<BoneRest> bones = [];
    readonly List<FigurePiece> pieces = [];
    SKPictureRecorder? recorder;
    SKCanvas canvas = null!;
    SKRect drawn;
    (int Bone, string? Face) current = (-1, null);

    public static (Vector2 Size, BoneRest[] Bones, FigurePiece[] Pieces) Read(string text)
    {
        var svg = XElement.Parse(text);
        var box = Numbers((string)svg.Attribute("viewBox")!);
        var reader = new FigureReader();
        foreach (var element in svg.Descendants())
            if ((string?)element.Attribute("id") is { } id) reader.known[id] = element;
        reader.Children(svg, new Style(SKMatrix.Identity, "none", "none", 1, true, null), -1, null);
        reader.EndPiece();
        return (new Vector2(box[2], box[3]), [.. reader.bones], [.. reader.pieces]);
    }

    void Children(XElement parent, Style style, int bone, string? face)
    {
        foreach (var element in parent.Elements()) Element(element, style, bone, face);
    }

    void Element(XElement element, Style around, int bone, string? face)
    {
        if (element.Name.LocalName is "defs" or "clipPath") return;
        var style = Within(element, around);
        var id = (string?)element.Attribute("id") ?? "";
        switch (element.Name.LocalName)
        {
            case "g":
                if (id.StartsWith("bone:", StringComparison.Ordinal)) bone = AddBone(element, id[5..], style, bone);
                else if (id.StartsWith("face:", StringComparison.Ordinal)) face = id[5..];
                // A clip around all bones is the frame of the picture, not a part of the figure.
                else if (bone < 0) style = style with { Clip = null };
                Children(element, style, bone, face);
                break;
            case "use":
                Element(known[((string)element.Attribute("href")!)[1..]], style, bone, face);
                break;
            default:
                Draw(element, style, bone, face);
                break;
        }
    }

    int AddBone(XElement element, string name, Style style, int parent)
    {
        var pivot = Numbers((string)element.Attribute("data-pivot")!);
        var place = style.Matrix.MapPoint(pivot[0], pivot[1]);
        bones.Add(new BoneRest(name, (string?)element.Attribute("data-follow") ?? (parent < 0 ? null : bones[parent].Name), new Vector2(place.X, place.Y)));
        return bones.Count - 1;
    }

    Style Within(XElement element, Style around)
    {
        var style = around;
        if ((string?)element.Attribute("transform") is { } transform) style = style with { Matrix = style.Matrix.PreConcat(Transform(transform)) };
        if ((string?)element.Attribute("fill") is { } fill) style = style with { Fill = fill };
        if ((string?)element.Attribute("stroke") is { } stroke) style = style with { Stroke = stroke };
        if ((string?)element.Attribute("stroke-width") is { } width) style = style with { Width = Number(width) };
        if ((string?)element.Attribute("stroke-linecap") is { } cap) style = style with { Round = cap == "round" };
        if ((string?)element.Attribute("clip-path") is { } clip) style = style with { Clip = Narrow(style, known[Reference(clip)]) };
        return style;
    }

    static SKPath Narrow(Style style, XElement clip)
    {
        SKPath? all = null;
        foreach (var element in clip.Elements())
        {
            var shape = Shape(element);
            shape.Transform(style.Matrix);
            all = all == null ? shape : all.Op(shape, SKPathOp.Union);
        }
        return style.Clip == null ? all! : style.Clip.Op(all!, SKPathOp.Intersect);
    }

    // ---- drawing

    void Draw(XElement element, Style style, int bone, string? face)
    {
        if (style.Fill == "none" && style.Stroke == "none") return;
        if (recorder == null || current != (bone, face)) BeginPiece(bone, face);
        using var shape = Shape(element);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Save();
        if (style.Clip != null) canvas.ClipPath(style.Clip, antialias: true);
        canvas.Concat(style.Matrix);
        var opacity = (string?)element.Attribute("opacity") is { } text ? Number(text) : 1;
        var around = shape.Bounds;
        if (style.Fill != "none")
        {
            using var shader = Colour(paint, style.Fill, opacity, around);
            canvas.DrawPath(shape, paint);
        }
        if (style.Stroke != "none")
        {
            Colour(paint, style.Stroke, opacity, around)?.Dispose();
            (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.Stroke, style.Width, SKStrokeJoin.Round);
            paint.StrokeCap = style.Round ? SKStrokeCap.Round : SKStrokeCap.Butt;
            canvas.DrawPath(shape, paint);
            around.Inflate(style.Width / 2, style.Width / 2);
        }
        canvas.Restore();
        around = style.Matrix.MapRect(around);
        if (style.Clip != null) around = SKRect.Intersect(around, style.Clip.Bounds);
        drawn = drawn.IsEmpty ? around : SKRect.Union(drawn, around);
    }

    void BeginPiece(int bone, string? face)
    {
        EndPiece();
        current = (bone, face);
        recorder = new SKPictureRecorder();
        canvas = recorder.BeginRecording(new SKRect(-2000, -2000, 4000, 4000));
        drawn = SKRect.Empty;
    }

    void EndPiece()
    {
        if (recorder == null) return;
        if (!drawn.IsEmpty) pieces.Add(new FigurePiece(current.Bone, current.Face, recorder.EndRecording(), drawn));
        recorder.Dispose();
        recorder = null;
    }

    SKShader? Colour(SKPaint paint, string colour, float opacity, SKRect around)
    {
        paint.Shader = null;
        if (colour.StartsWith("url", StringComparison.Ordinal))
        {
            paint.Color = SKColors.Black.WithAlpha((byte)(opacity * 255));
            return paint.Shader = Gradient(known[Reference(colour)], around);
        }
        paint.Color = Color.Parse(colour).WithAlpha(opacity);
        return null;
    }

    /// <summary>Measured in parts of the shape it fills.</summary>
    static SKShader Gradient(XElement element, SKRect around)
    {
        var stops = element.Elements().ToArray();
        var colours = stops.Select(s => (SKColor)Color.Parse((string)s.Attribute("stop-color")!)
            .WithAlpha((string?)s.Attribute("stop-opacity") is { } o ? Number(o) : 1)).ToArray();
        var places = stops.Select(s => (string?)s.Attribute("offset") is { } o ? Number(o) : 0).ToArray();
        var fit = SKMatrix.CreateScaleTranslation(around.Width, around.Height, around.Left, around.Top);
        if (element.Name.LocalName == "radialGradient")
            return SKShader.CreateRadialGradient(new SKPoint(0.5f, 0.5f), 0.5f, colours, places, SKShaderTileMode.Clamp, fit);
        float At(string name, float usual) => (string?)element.Attribute(name) is { } text ? Number(text) : usual;
        return SKShader.CreateLinearGradient(
            new SKPoint(At("x1", 0), At("y1", 0)), new SKPoint(At("x2", 1), At("y2", 0)), colours, places, SKShaderTileMode.Clamp, fit);
    }

    static SKPath Shape(XElement element)
    {
        float At(string name) => (string?)element.Attribute(name) is { } text ? Number(text) : 0;
        switch (element.Name.LocalName)
        {
            case "path":
                return SKPath.ParseSvgPathData((string)element.Attribute("d")!) ?? throw new FormatException("A path can't be read.");
            case "circle":
            case "ellipse":
                using (var path = new SKPathBuilder())
                {
                    var (rx, ry) = element.Name.LocalName == "circle" ? (At("r"), At("r")) : (At("rx"), At("ry"));
                    path.AddOval(new SKRect(At("cx") - rx, At("cy") - ry, At("cx") + rx, At("cy") + ry));
                    return path.Detach();
                }
            default:
                throw new FormatException($"Figures can't be drawn with <{element.Name.LocalName}>.");
        }
    }

    // ---- values

    /// <summary>Several in a row apply from the last to the first.</summary>
    static SKMatrix Transform(string text)
    {
        var all = SKMatrix.Identity;
        foreach (var part in text.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var n = Numbers(part[(part.IndexOf('(') + 1)..]);
            all = all.PreConcat(part[..part.IndexOf('(')] switch
            {
                "matrix" => new SKMatrix(n[0], n[2], n[4], n[1], n[3], n[5], 0, 0, 1),
                "rotate" => n.Length == 1 ? SKMatrix.CreateRotationDegrees(n[0]) : SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]),
                "translate" => SKMatrix.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                var other => throw new FormatException($"Figures can't be moved with '{other}'."),
            });
        }
        return all;
    }

    static string Reference(string url) => url[(url.IndexOf('#') + 1)..url.IndexOf(')')];
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    static float[] Numbers(string text) => [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];
}
