namespace Hollix;

using System.Numerics;
using SkiaSharp;

public enum TextAlign { Left, Center, Right }
public enum TextVertical { Top, Middle, Bottom }

/// <summary>Text in a rectangle. With automatic sizing it is as large as fits, but never larger than its design size.</summary>
public class Label : Graphic, ILayoutElement
{
    [Authored] string text = "";
    [Authored] Font? font;
    [Authored] int weight = 400;
    [Authored] bool italic, autoSize, wrap = true, richText = true;
    [Authored] float fontSize = 24, minSize = 12, lineHeight, tracking, outlineWidth;
    [Authored] TextAlign align;
    [Authored] TextVertical verticalAlign = TextVertical.Middle;
    [Authored] Color outline = Color.Black;

    TextLayout? layout;
    List<TextLayout.Run>? placed;
    Vector2 placedFor;

    public string Text { get => text; set => Set(ref text, value ?? ""); }
    /// <summary>None means the game's own font in this label's weight.</summary>
    public Font? Font { get => font; set => Set(ref font, value); }
    public int Weight { get => weight; set => Set(ref weight, value); }
    public bool Bold { get => weight >= 700; set => Weight = value ? 700 : 400; }
    public bool Italic { get => italic; set => Set(ref italic, value); }
    /// <summary>The design size; with automatic sizing also the largest.</summary>
    public float FontSize { get => fontSize; set => Set(ref fontSize, value); }
    public bool AutoSize { get => autoSize; set => Set(ref autoSize, value); }
    public float MinSize { get => minSize; set => Set(ref minSize, value); }
    public float MaxSize { get => fontSize; set => FontSize = value; }
    public bool Wrap { get => wrap; set => Set(ref wrap, value); }
    /// <summary>Off for text that players wrote: tags are shown as they stand.</summary>
    public bool RichText { get => richText; set => Set(ref richText, value); }
    /// <summary>0 means the font's own.</summary>
    public float LineHeight { get => lineHeight; set => Set(ref lineHeight, value); }
    public float Tracking { get => tracking; set => Set(ref tracking, value); }
    public TextAlign Align { get => align; set => Set(ref align, value); }
    public TextVertical VerticalAlign { get => verticalAlign; set => Set(ref verticalAlign, value); }
    public Color Outline { get => outline; set => Set(ref outline, value); }
    public float OutlineWidth { get => outlineWidth; set => Set(ref outlineWidth, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        layout = null;
        placed = null;
        if (Object?.Transform is RectTransform rect) Layout.Changed(rect);
        Changed();
    }

    Font FontOf(TextLook look) =>
        (look.Font == null ? null : Fonts.Find(look.Font)) ?? font ?? Fonts.Get(look.Bold ? Math.Max(700, weight) : weight, italic || look.Italic);

    TextLayout Measured => layout ??= new TextLayout(text, richText, FontOf, tracking);

    float LinePerSize
    {
        get
        {
            if (lineHeight > 0) return lineHeight / fontSize;
            var with = FontOf(TextLook.Plain);
            return with.Ascent + with.Descent;
        }
    }

    /// <summary>The size the text needs at its design size when it may be so wide.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity) =>
        text.Length == 0 ? new Vector2(0, fontSize * LinePerSize) : Measured.Measure(fontSize, fontSize * LinePerSize, width, wrap);

    Vector2 ILayoutElement.Preferred(float width) => PreferredSize(width);
    bool ILayoutElement.CanShrink => autoSize || wrap;

    /// <summary>The size that is shown now.</summary>
    public float ShownSize =>
        autoSize && Transform is RectTransform rect ? Measured.Fit(rect.Size, Math.Min(minSize, fontSize), fontSize, LinePerSize, wrap) : fontSize;

    protected internal override void Draw(Painter painter)
    {
        if (text.Length == 0) return;
        if (placed == null || placedFor != painter.Size)
        {
            placedFor = painter.Size;
            var size = ShownSize;
            placed = Measured.Place(placedFor, size, size * LinePerSize, wrap, align, verticalAlign);
        }
        if (outlineWidth > 0)
        {
            using var behind = painter.Paint(outline.WithAlpha(outline.A * Color.A));
            behind.Style = SKPaintStyle.Stroke;
            behind.StrokeWidth = outlineWidth * 2;
            behind.StrokeJoin = SKStrokeJoin.Round;
            foreach (var run in placed) painter.Canvas.DrawText(run.Blob, run.At.X, run.At.Y, behind);
        }
        using var paint = painter.TextPaint(Color);
        foreach (var run in placed)
        {
            paint.Color = painter.Faded(run.Look.Color?.WithAlpha(Color.A) ?? Color);
            painter.Canvas.DrawText(run.Blob, run.At.X, run.At.Y, paint);
        }
    }
}
