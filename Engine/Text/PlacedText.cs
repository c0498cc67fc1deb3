namespace Hollix;

using System.Numerics;
using SkiaSharp;

public enum TextAlign { Left, Center, Right }
public enum TextVertical { Top, Middle, Bottom }

/// <summary>Lines of letters in their places, ready to be drawn as often as needed.</summary>
sealed class PlacedText : IDisposable
{
    /// <summary>What looks the same in a line. Places are seen from the upper left corner.</summary>
    readonly record struct Stretch(SKTextBlob? Letters, TextLook Look, float Size, float X, float Width, float Baseline);

    static readonly SKTextBlobBuilder builder = new();
    static readonly SKPaint fill = new() { IsAntialias = true };
    static readonly SKPaint stroke = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    static ushort[] glyphs = new ushort[64];
    static SKPoint[] places = new SKPoint[64];

    readonly List<Stretch> stretches = [];
    /// <summary>Where each line begins, and its upper and lower end.</summary>
    readonly List<(float X, float Top, float Bottom)> rows = [];
    FontFace face = null!;
    float size;

    /// <summary>Puts the lines of a layout into a rectangle.</summary>
    public void Place(TextLayout layout, Vector2 space, float newSize, float lineHeight, TextAlign align, TextVertical vertical)
    {
        Clear();
        (size, face) = (newSize, layout.Face);
        var height = 0f;
        foreach (var line in layout.Lines) height += line.Tall * lineHeight;
        var top = vertical switch { TextVertical.Top => 0, TextVertical.Bottom => space.Y - height, _ => (space.Y - height) / 2 };
        foreach (var line in layout.Lines)
        {
            // Capitals and digits stand in the middle of the line.
            var tall = line.Tall * lineHeight;
            var width = line.Width * size;
            var x = align switch { TextAlign.Left => 0, TextAlign.Right => space.X - width, _ => (space.X - width) / 2 };
            rows.Add((x, top, top + tall));
            PlaceLine(layout, line, x, top + (tall + face.CapHeight * size * line.Tall) / 2);
            top += tall;
        }
    }

    void PlaceLine(TextLayout layout, in TextLayout.Line line, float x, float baseline)
    {
        var pieces = layout.SeenPiecesOf(line);
        while (pieces is [.., { Kind: TextLayout.PieceKind.Blank }]) pieces = pieces[..^1];
        for (var i = 0; i < pieces.Length;)
        {
            var look = layout.LookOf(pieces[i]);
            var end = i + 1;
            while (end < pieces.Length && (pieces[end].Look == pieces[i].Look || layout.LookOf(pieces[end]) == look)) end++;
            var letters = Join(pieces[i..end], size * look.Size, layout.Tracking * size, out var width);
            if (letters != null) stretches.Add(new Stretch(letters, look, size * look.Size, x, width, baseline));
            x += width;
            i = end;
        }
    }

    static SKTextBlob? Join(ReadOnlySpan<TextLayout.Piece> pieces, float size, float tracking, out float width)
    {
        var (x, count, any) = (0f, 0, false);
        FontFace? face = null;
        foreach (var piece in pieces)
            foreach (var run in piece.Word.Runs)
            {
                if (piece.Kind == TextLayout.PieceKind.Word)
                {
                    if (face != run.Face) Flush();
                    face = run.Face;
                    any = true;
                    if (glyphs.Length < count + run.Glyphs.Length)
                    {
                        Array.Resize(ref glyphs, (count + run.Glyphs.Length) * 2);
                        Array.Resize(ref places, glyphs.Length);
                    }
                    for (var i = 0; i < run.Glyphs.Length; i++, count++)
                        (glyphs[count], places[count]) = (run.Glyphs[i], new SKPoint(x + run.Places[i].X * size + tracking * i, run.Places[i].Y * size));
                }
                x += run.Width * size + run.Glyphs.Length * tracking;
            }
        Flush();
        width = x;
        return any ? builder.Build() : null;

        void Flush()
        {
            if (count > 0) builder.AddPositionedRun(glyphs.AsSpan(0, count), face!.At(size), places.AsSpan(0, count));
            count = 0;
        }
    }

    /// <summary>Where the letters can be seen, with room for accents, tails, slanted ends and rims.</summary>
    public SKRect Area
    {
        get
        {
            var area = SKRect.Empty;
            foreach (var stretch in stretches)
            {
                var rect = new SKRect(
                    stretch.X - stretch.Size / 2, stretch.Baseline - stretch.Size * 1.5f,
                    stretch.X + stretch.Width + stretch.Size / 2, stretch.Baseline + stretch.Size * 0.75f);
                area = area.IsEmpty ? rect : SKRect.Union(area, rect);
            }
            return area;
        }
    }

    /// <summary>Where the first characters stand: the whole lines, and a part of the last one.</summary>
    public IEnumerable<SKRect> PartsTo(TextLayout layout, int letters)
    {
        const float far = 10000;
        var last = 0;
        while (last + 1 < rows.Count && layout.Lines[last + 1].Start <= letters) last++;
        if (rows.Count == 0) yield break;
        var (x, top, bottom) = rows[last];
        if (last > 0) yield return new SKRect(-far, -far, far, top);
        yield return new SKRect(-far, last > 0 ? top : -far, x + layout.WidthTo(last, letters) * size, bottom);
    }

    public void Draw(Painter painter, Color color, Material? material, TextOutline? outline)
    {
        var canvas = painter.Canvas;
        foreach (var stretch in stretches)
            if ((TextOutline.Of(stretch.Look.Material) ?? outline) is { Width: > 0 } behind)
            {
                stroke.Color = painter.Faded(behind.Color * Color.White.WithAlpha(color.A));
                stroke.StrokeWidth = behind.Width * stretch.Size * 2;
                canvas.DrawText(stretch.Letters, stretch.X, OnPixels(painter, stretch.Baseline), stroke);
            }
        fill.ColorFilter = material?.Filter;
        foreach (var stretch in stretches)
        {
            var (look, y) = (stretch.Look, OnPixels(painter, stretch.Baseline));
            fill.Color = painter.Faded(look.Color is { } own ? own with { A = own.A * color.A } : color);
            using var shader = look.Gradient is { } gradient ? Shade(gradient, stretch, y) : null;
            fill.Shader = shader;
            canvas.DrawText(stretch.Letters, stretch.X, y, fill);
            if (look.Underline) DrawLine(painter, stretch, y + stretch.Size * 0.12f);
            if (look.Strike) DrawLine(painter, stretch, y - stretch.Size * 0.27f);
        }
        fill.Shader = null;
    }

    /// <summary>Letters are crisp when their lines stand on whole pixels; in motion they glide.</summary>
    static float OnPixels(Painter painter, float y)
    {
        var m = painter.Matrix;
        var isGrowing = painter.RestScale > 0 && MathF.Abs(m.ScaleY - painter.RestScale) > 0.001f;
        if (m.SkewX != 0 || m.SkewY != 0 || isGrowing) return y;
        return (MathF.Round(y * m.ScaleY + m.TransY) - m.TransY) / m.ScaleY;
    }

    SKShader Shade(TextGradient gradient, in Stretch stretch, float baseline) => SKShader.CreateLinearGradient(
        new SKPoint(0, baseline - face.CapHeight * stretch.Size), new SKPoint(0, baseline),
        [gradient.Top, gradient.Bottom], SKShaderTileMode.Clamp);

    static void DrawLine(Painter painter, in Stretch stretch, float y)
    {
        var thick = MathF.Max(1, MathF.Round(stretch.Size / 15 * painter.PixelScale)) / painter.PixelScale;
        painter.Canvas.DrawRect(stretch.X, OnPixels(painter, y), stretch.Width, thick, fill);
    }

    void Clear()
    {
        foreach (var stretch in stretches) stretch.Letters?.Dispose();
        stretches.Clear();
        rows.Clear();
    }

    public void Dispose() => Clear();
}
