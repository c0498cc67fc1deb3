namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A line of text that the player writes.</summary>
public sealed class InputField : Graphic, IKeyTarget, IFocusable, IPointerPress, IPointerDrag
{
    [Authored] string text = "", hint = "";
    [Authored] public TextStyle? Style;
    /// <summary>Shows dots.</summary>
    public bool Secret;
    public int MaxLength = 64;
    public float Padding = 20;
    int caret, anchor;
    float scroll;
    double blinkFrom;

    public event Action<string>? Edited;
    public event Action? Submitted;

    public string Text
    {
        get => text;
        set
        {
            text = value.Length > MaxLength ? value[..MaxLength] : value;
            caret = anchor = text.Length;
            Changed();
        }
    }

    public string Hint
    {
        get => hint;
        set
        {
            hint = value;
            Changed();
        }
    }

    public bool IsFocused => Focus.Current == this;
    bool IFocusable.CanFocus => true;
    void IFocusable.Confirm() => Submitted?.Invoke();

    string Shown => Secret ? new string('•', text.Length) : text;
    TextStyle Look => Style ?? new TextStyle(24, 400, Color.Black, 32, 0, null, 0);
    FontFace Font => Fonts.Default.Face(Look.Weight, italic: false);

    (int From, int To) Selection => (Math.Min(caret, anchor), Math.Max(caret, anchor));

    float WidthTo(int index) => index == 0 ? 0 : Font.Shape(Shown.AsSpan(0, index)).Width * Look.Size;

    void IKeyTarget.TextTyped(string typed) => Insert(typed);

    void Insert(string typed)
    {
        typed = new string([.. typed.Where(c => !char.IsControl(c))]);
        var (from, to) = Selection;
        typed = typed[..Math.Min(typed.Length, MaxLength - text.Length + to - from)];
        text = text[..from] + typed + text[to..];
        caret = anchor = from + typed.Length;
        Touch();
        Edited?.Invoke(text);
    }

    void Touch()
    {
        blinkFrom = FrameTime.UnscaledNow;
        Changed();
    }

    bool IKeyTarget.KeyPressed(Key key, KeyModifiers modifiers)
    {
        var control = modifiers.HasFlag(KeyModifiers.Control);
        switch (key)
        {
            case Key.Left or Key.Right or Key.Home or Key.End:
                Walk(key, control, modifiers.HasFlag(KeyModifiers.Shift));
                return true;
            case Key.Backspace or Key.Delete:
                if (caret == anchor) anchor = Step(caret, key == Key.Delete ? 1 : -1, control);
                Insert("");
                return true;
            case Key.A when control:
                (anchor, caret) = (0, text.Length);
                Touch();
                return true;
            case Key.C or Key.X when control:
                var (from, to) = Selection;
                if (from == to || Secret) return true;
                App.Clipboard.Text = text[from..to];
                if (key == Key.X) Insert("");
                return true;
            case Key.V when control:
                Insert(App.Clipboard.Text);
                return true;
            case Key.Enter:
                if (Submitted == null) return false;
                Submitted();
                return true;
            // Letters and blanks come as text.
            default:
                return key is Key.Space or (>= Key.A and <= Key.Z);
        }
    }

    void Walk(Key key, bool byWord, bool select)
    {
        caret = key switch { Key.Home => 0, Key.End => text.Length, Key.Left => Step(caret, -1, byWord), _ => Step(caret, 1, byWord) };
        if (!select) anchor = caret;
        Touch();
    }

    int Step(int from, int by, bool byWord)
    {
        var to = Math.Clamp(from + by, 0, text.Length);
        if (to > 0 && to < text.Length && char.IsLowSurrogate(text[to])) to += by;
        if (byWord)
            while (to > 0 && to < text.Length && !(text[to - 1] == ' ' && text[to] != ' ')) to += by;
        return Math.Clamp(to, 0, text.Length);
    }

    void SetCaret(PointerEvent e, bool select)
    {
        if (Transform.Canvas is not { } canvas) return;
        var x = canvas.FromScreen(e.Position).X - Rect.LocalToRoot.M41 - Rect.Min.X - Padding + scroll;
        caret = 0;
        while (caret < text.Length && (WidthTo(caret) + WidthTo(caret + 1)) / 2 < x) caret++;
        if (!select) anchor = caret;
        Touch();
    }

    void IPointerPress.PointerPressed(PointerEvent e) => SetCaret(e, false);
    void IPointerPress.PointerReleased(PointerEvent e) { }
    void IPointerDrag.DragStarted(PointerEvent e) { }
    void IPointerDrag.Dragged(PointerEvent e) => SetCaret(e, true);
    void IPointerDrag.DragEnded(PointerEvent e) { }

    bool CaretIsSeen => IsFocused && (FrameTime.UnscaledNow - blinkFrom) % 1 < 0.5;
    bool wasSeen;

    protected override void EachFrame()
    {
        if (wasSeen == CaretIsSeen) return;
        wasSeen = !wasSeen;
        Changed();
    }

    protected internal override void Draw(Painter painter)
    {
        if (Sprites.Find(IsFocused ? "text-field-focus" : "text-field") is { } frame) painter.DrawFrame(frame, painter.Size, Color.White);
        var (look, inner) = (Look, painter.Size.X - 2 * Padding);
        var at = WidthTo(caret);
        scroll = Math.Clamp(scroll, Math.Max(0, at - inner), at);
        painter.Canvas.Save();
        painter.Canvas.ClipRect(SKRect.Create(Padding - 2, 0, inner + 4, painter.Size.Y));
        var baseline = (painter.Size.Y + Font.CapHeight * look.Size) / 2;
        var (from, to) = Selection;
        if (IsFocused && from != to)
        {
            using var mark = painter.TextPaint(new Color(0.49f, 0.77f, 0.75f, 0.5f));
            painter.Canvas.DrawRect(
                SKRect.Create(Padding - scroll + WidthTo(from), baseline - look.Size, WidthTo(to) - WidthTo(from), look.Size * 1.3f), mark);
        }
        var empty = text.Length == 0;
        using var ink = painter.TextPaint(empty ? look.Colour.WithAlpha(0.55f) : look.Colour);
        DrawLine(painter, empty ? hint : Shown, baseline, ink);
        if (CaretIsSeen) painter.Canvas.DrawRect(SKRect.Create(Padding - scroll + at, baseline - look.Size * 0.85f, 2, look.Size * 1.1f), ink);
        painter.Canvas.Restore();
    }

    void DrawLine(Painter painter, string line, float baseline, SKPaint ink)
    {
        var x = Padding - scroll;
        foreach (var run in Font.Shape(line).Runs)
        {
            using var builder = new SKTextBlobBuilder();
            var places = new SKPoint[run.Places.Length];
            for (var i = 0; i < places.Length; i++) places[i] = new SKPoint(run.Places[i].X * Look.Size, 0);
            builder.AddPositionedRun(run.Glyphs, run.Face.At(Look.Size), places);
            using var blob = builder.Build();
            if (blob != null) painter.Canvas.DrawText(blob, x, baseline, ink);
            x += run.Width * Look.Size;
        }
    }
}
