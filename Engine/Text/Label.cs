namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Text in a rectangle. With automatic sizing it is as large as fits, but never larger than its design size.</summary>
public class Label : Graphic, ILayoutElement
{
    [Authored] string text = "";
    [Authored] Font? font;
    [Authored] int weight = 400;
    [Authored] bool italic, autoSize, wrap = true, richText = true, ellipsis;
    [Authored] float fontSize = 24, minSize = 12, lineHeight, tracking, outlineWidth;
    [Authored] TextAlign align;
    [Authored] TextVertical verticalAlign = TextVertical.Middle;
    [Authored] Color outline = Color.Black;

    int letters = int.MaxValue;
    readonly TextLayout layout = new();
    readonly PlacedText placed = new();
    bool isRead, isPlaced;
    Vector2 placedFor;
    float shownSize;

    public string Text { get => text; set => Set(ref text, value ?? ""); }
    /// <summary>None means the game's own font.</summary>
    public Font? Font { get => font; set => Set(ref font, value); }
    public int Weight { get => weight; set => Set(ref weight, value); }
    public bool Bold { get => weight >= 700; set => Weight = value ? 700 : 400; }
    public bool Italic { get => italic; set => Set(ref italic, value); }
    /// <summary>The design size; with automatic sizing also the largest.</summary>
    public float FontSize { get => fontSize; set => Set(ref fontSize, Math.Max(1, value)); }
    public bool AutoSize { get => autoSize; set => Set(ref autoSize, value); }
    public float MinSize { get => minSize; set => Set(ref minSize, value); }
    public bool Wrap { get => wrap; set => Set(ref wrap, value); }
    /// <summary>What doesn't fit is left out, and three dots say so.</summary>
    public bool Ellipsis { get => ellipsis; set => Set(ref ellipsis, value); }
    /// <summary>Off for text that players wrote: tags are shown as they stand.</summary>
    public bool RichText { get => richText; set => Set(ref richText, value); }
    /// <summary>0 means the font's own.</summary>
    public float LineHeight { get => lineHeight; set => Set(ref lineHeight, value); }
    public float Tracking { get => tracking; set => Set(ref tracking, value); }
    public TextAlign Align { get => align; set => Set(ref align, value); }
    public TextVertical VerticalAlign { get => verticalAlign; set => Set(ref verticalAlign, value); }
    protected override Color Dimmed => Theme.Current.States.DisabledText?.WithAlpha(Color.A) ?? Color;
    /// <summary>Behind the letters, for labels whose material has none.</summary>
    public Color Outline { get => outline; set => Set(ref outline, value); }
    public float OutlineWidth { get => outlineWidth; set => Set(ref outlineWidth, value); }

    /// <summary>How many characters are seen of a text that is being written; those to come keep their places.</summary>
    public int Letters
    {
        get => letters;
        set
        {
            if (letters == value) return;
            letters = value;
            Changed();
        }
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isRead = isPlaced = false;
        if (Object?.Transform is RectTransform rect) Layout.Changed(rect);
        Changed();
    }

    TextLayout Measured
    {
        get
        {
            if (isRead) return layout;
            isRead = true;
            layout.Read(text, new TextShape(richText, font ?? Fonts.Default, weight, italic, fontSize, tracking / fontSize));
            return layout;
        }
    }

    float LinePerSize => lineHeight > 0 ? lineHeight / fontSize : Measured.Face.Ascent + Measured.Face.Descent;

    /// <summary>The size the text needs at its design size when it may be so wide.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity) =>
        Measured.Measure(fontSize, LinePerSize, wrap ? width : float.PositiveInfinity);

    Vector2 ILayoutElement.Preferred(float width) => PreferredSize(width);
    bool ILayoutElement.CanShrink => autoSize || wrap;

    /// <summary>The size that is shown now.</summary>
    public float ShownSize
    {
        get
        {
            Place(Rect.Size);
            return shownSize;
        }
    }

    void Place(Vector2 space)
    {
        if (isPlaced && placedFor == space) return;
        (isPlaced, placedFor) = (true, space);
        shownSize = autoSize ? Measured.Fit(space, Math.Min(minSize, fontSize), fontSize, LinePerSize, wrap) : fontSize;
        Measured.Break(wrap ? space.X / shownSize : float.PositiveInfinity, cutWords: true);
        if (ellipsis) layout.Shorten(space / shownSize, LinePerSize);
        placed.Place(layout, space, shownSize, shownSize * LinePerSize, align, verticalAlign);
    }

    protected override void WhenDestroyed() => placed.Dispose();

    protected internal override SKRect? DrawnArea(Vector2 size)
    {
        if (text.Length == 0) return SKRect.Empty;
        Place(size);
        return placed.Area;
    }

    protected internal override void Draw(Painter painter)
    {
        if (text.Length == 0) return;
        Place(painter.Size);
        if (Material?.Shader == null) DrawLetters(painter);
        else painter.DrawShaded(Material, ShownColor, painter.Size, DrawLetters);
    }

    void DrawLetters(Painter painter)
    {
        var rim = TextOutline.Of(Material) ?? new TextOutline(outline, outlineWidth / fontSize);
        if (letters >= text.Length)
        {
            placed.Draw(painter, ShownColor, Material, rim);
            return;
        }
        foreach (var part in placed.PartsTo(layout, letters))
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(part);
            placed.Draw(painter, ShownColor, Material, rim);
            painter.Canvas.Restore();
        }
    }
}
