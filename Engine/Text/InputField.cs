namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Text that the player writes, exactly as it is typed. One line, or several; Enter submits a single one. Clipboard, selection
/// and undoing work as everywhere.
/// </summary>
public sealed class InputField : Graphic, IKeyTarget, IFocusable, IFocusChange, IPointerPress, IPointerDrag
{
    const double ClickTime = 0.4, BlinkTime = 0.5;
    const float VerticalPadding = 12;
    const string HintColour = "ink-soft";
    const char Dot = '•';
    static readonly Color selection = new(0.49f, 0.77f, 0.75f, 0.5f);
    static readonly TextStyle plain = new(24, 400, Color.Black, 32, 0, null, 0);

    [Authored] string text = "", hint = "";
    [Authored] bool secret;
    [Authored] public TextStyle? Style;
    /// <summary>Its text is the hint, so that this follows the language.</summary>
    public Label? HintLabel;
    public bool MultiLine;
    public bool Interactable = true;
    public int MaxLength = 64;
    public float Padding = 24;
    /// <summary>Kept free of text at the end, for a button that lies in the field.</summary>
    public float Taken;

    readonly TextEditor editor = new();
    readonly FieldText picture = new();
    string composed = "";
    double blinkFrom, pressedAt;
    int clicks;
    bool caretWasSeen;

    /// <summary>The player changed the text.</summary>
    public event Action<string>? Edited;
    public event Action? Submitted;

    public string Text
    {
        get => text;
        set
        {
            Write(value ?? "");
            Changed();
        }
    }

    /// <summary>Stands in the empty field.</summary>
    public string Hint
    {
        get => HintLabel?.Text ?? hint;
        set
        {
            hint = value;
            Changed();
        }
    }

    /// <summary>Shows dots.</summary>
    public bool Secret
    {
        get => secret;
        set
        {
            secret = value;
            Changed();
        }
    }

    public bool IsFocused => Focus.Current == this && CanUse;
    bool CanUse => Interactable && IsAwake && OpacityGroup.LetsUse(Object);
    TextStyle Look => Style ?? plain;

    bool IFocusable.CanFocus => CanUse;
    void IFocusable.Confirm() => Submitted?.Invoke();

    void IFocusChange.FocusGained() => Touch();

    void IFocusChange.FocusLost()
    {
        composed = "";
        Changed();
    }

    void Write(string value)
    {
        (editor.MaxLength, editor.HasLines) = (MaxLength, MultiLine);
        editor.Reset(value);
        text = editor.Text;
    }

    /// <summary>The text may have come from a template.</summary>
    TextEditor Editor
    {
        get
        {
            if (editor.Text != text) Write(text);
            (editor.MaxLength, editor.HasLines) = (MaxLength, MultiLine);
            return editor;
        }
    }

    // ---- changes by the player

    void Edit(bool changed)
    {
        text = editor.Text;
        Touch();
        if (changed) Edited?.Invoke(text);
    }

    void Touch()
    {
        blinkFrom = FrameTime.UnscaledNow;
        Changed();
    }

    public void SelectAll()
    {
        Editor.Select(0, text.Length);
        Touch();
    }

    void IKeyTarget.TextTyped(string typed)
    {
        if (!CanUse) return;
        composed = "";
        Edit(Editor.Insert(typed));
    }

    void IKeyTarget.TextComposed(string unfinished)
    {
        if (!CanUse) return;
        if (unfinished.Length > 0 && Editor.To > Editor.From) Edit(Editor.Insert(""));
        composed = unfinished;
        Touch();
    }

    bool IKeyTarget.KeyPressed(Key key, KeyModifiers modifiers)
    {
        if (!CanUse) return false;
        // Both together write letters on many keyboards.
        var control = modifiers.HasFlag(KeyModifiers.Control) && !modifiers.HasFlag(KeyModifiers.Alt);
        var shift = modifiers.HasFlag(KeyModifiers.Shift);
        // The keys belong to the writing aid until it has finished.
        if (composed.Length > 0) return key is not (Key.Tab or Key.F11);
        var edit = Editor;
        switch (key)
        {
            case Key.Backspace or Key.Delete:
                Edit(edit.Delete(Step(key == Key.Delete ? 1 : -1, control)));
                return true;
            case Key.A when control:
                SelectAll();
                return true;
            case Key.C or Key.X when control:
                if (edit.Selected.Length == 0 || Secret) return true;
                App.Clipboard.Text = edit.Selected;
                if (key == Key.X) Edit(edit.Insert(""));
                return true;
            case Key.V when control:
                Edit(edit.Insert(App.Clipboard.Text));
                return true;
            case Key.Z when control:
                Edit(edit.Undo());
                return true;
            case Key.Enter when MultiLine && !control:
                Edit(edit.Insert("\n"));
                return true;
            case Key.Enter:
                Submitted?.Invoke();
                return Submitted != null;
            default:
                if (Walk(key, control, shift) is not { } to) return key is Key.Space or (>= Key.A and <= Key.Z);
                edit.Move(to, shift);
                Touch();
                return true;
        }
    }

    /// <summary>Where a key leads; none when it leads nowhere.</summary>
    int? Walk(Key key, bool control, bool select)
    {
        // Several keys may come before the next picture.
        LayOut();
        var edit = editor;
        var isSelected = edit.To > edit.From && !select && !control;
        return key switch
        {
            Key.Left => isSelected ? edit.From : Step(-1, control),
            Key.Right => isSelected ? edit.To : Step(1, control),
            Key.Home => control ? 0 : picture.LineAround(edit.Caret).Start,
            Key.End => control ? text.Length : picture.LineAround(edit.Caret).End,
            Key.Up when MultiLine => picture.LineStep(edit.Caret, -1) ?? 0,
            Key.Down when MultiLine => picture.LineStep(edit.Caret, 1) ?? text.Length,
            _ => null,
        };
    }

    int Step(int by, bool byWord)
    {
        if (byWord) return Secret ? (by < 0 ? 0 : text.Length) : editor.Word(editor.Caret, by);
        return editor.Letter(editor.Caret, by);
    }

    // ---- pointer

    int CharacterAt(PointerEvent e)
    {
        LayOut();
        var local = Transform.FromScreen(e.Position);
        return Math.Clamp(picture.CharacterAt(new Vector2(local.X - Rect.Min.X, Rect.Max.Y - local.Y)), 0, text.Length);
    }

    void IPointerPress.PointerPressed(PointerEvent e)
    {
        if (!IsFocused) return;
        var at = CharacterAt(e);
        clicks = FrameTime.UnscaledNow - pressedAt < ClickTime && at >= editor.From && at <= editor.To ? clicks + 1 : 1;
        pressedAt = FrameTime.UnscaledNow;
        if (clicks == 1) editor.Move(at, select: false);
        else if (clicks == 2 && !Secret) editor.SelectWord(at);
        else editor.Select(0, text.Length);
        Touch();
    }

    void IPointerPress.PointerReleased(PointerEvent e) { }
    void IPointerDrag.DragStarted(PointerEvent e) { }
    void IPointerDrag.DragEnded(PointerEvent e) { }

    void IPointerDrag.Dragged(PointerEvent e)
    {
        if (!IsFocused) return;
        editor.Move(CharacterAt(e), select: true);
        Touch();
    }

    // ---- picture

    bool CaretIsSeen => IsFocused && (FrameTime.UnscaledNow - blinkFrom) % (2 * BlinkTime) < BlinkTime;

    protected override void EachFrame()
    {
        if (caretWasSeen == CaretIsSeen) return;
        caretWasSeen = !caretWasSeen;
        Changed();
    }

    protected override void WhenDestroyed() => picture.Dispose();

    void LayOut()
    {
        var (edit, size) = (Editor, Rect.Size);
        var high = MultiLine ? size.Y - 2 * VerticalPadding : Look.Line;
        var shown = Secret ? new string(Dot, text.Length) : text;
        if (composed.Length > 0) shown = shown.Insert(edit.Caret, composed);
        picture.Put(
            shown.Length == 0 ? Hint : shown, Look, SKRect.Create(Padding, (size.Y - high) / 2, size.X - 2 * Padding - Taken, high),
            MultiLine, edit.Caret + composed.Length);
    }

    protected internal override void Draw(Painter painter)
    {
        var strength = Interactable ? 1 : Theme.Current.States.DisabledIcon;
        if (Sprites.Find(IsFocused ? "text-field-focus" : "text-field") is { } frame)
            painter.DrawFrame(frame, painter.Size, Color.White.WithAlpha(strength));
        LayOut();
        var isEmpty = text.Length + composed.Length == 0;
        var ink = isEmpty && Theme.Current.TryColour(HintColour, out var soft) ? soft : Look.Colour;
        var caret = editor.Caret + composed.Length;
        picture.Draw(painter, ink.WithAlpha(ink.A * strength), new FieldText.Marks(
            selection, IsFocused ? editor.From : 0, IsFocused ? editor.To : 0, editor.Caret, caret, CaretIsSeen ? caret : null));
    }
}
