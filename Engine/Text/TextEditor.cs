namespace Hollix;

using System.Globalization;

/// <summary>A text being written: its caret, what is selected, and what typing does to them.</summary>
sealed class TextEditor
{
    const int KeptSteps = 100;

    readonly List<(string Text, int Caret)> before = [];
    bool isTyping;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    /// <summary>Where the selection started; at the caret when nothing is selected.</summary>
    public int Anchor { get; private set; }
    public int MaxLength { get; set; } = int.MaxValue;
    public bool HasLines { get; set; }

    public int From => Math.Min(Caret, Anchor);
    public int To => Math.Max(Caret, Anchor);
    public string Selected => Text[From..To];

    /// <summary>Another text; the caret stands behind it.</summary>
    public void Reset(string text)
    {
        before.Clear();
        Text = Limited(Cleaned(text), MaxLength);
        Caret = Anchor = Text.Length;
    }

    /// <summary>In place of what is selected. True when that changed the text.</summary>
    public bool Insert(string typed)
    {
        typed = Limited(Cleaned(typed), MaxLength - Text.Length + To - From);
        if (typed.Length == 0 && From == To) return false;
        // Letters typed one after the other are undone together, word by word.
        if (!isTyping || From != To || typed is not [not ' ' and not '\n']) Remember();
        isTyping = typed.Length == 1;
        var at = From + typed.Length;
        Text = Text[..From] + typed + Text[To..];
        Caret = Anchor = at;
        return true;
    }

    /// <summary>What is selected, or what lies between the caret and there.</summary>
    public bool Delete(int to)
    {
        if (From == To) Anchor = to;
        return Insert("");
    }

    public void Move(int to, bool select)
    {
        isTyping = false;
        Caret = Math.Clamp(to, 0, Text.Length);
        if (Caret > 0 && Caret < Text.Length && char.IsLowSurrogate(Text[Caret])) Caret--;
        if (!select) Anchor = Caret;
    }

    public void Select(int from, int to)
    {
        Move(from, select: false);
        Move(to, select: true);
    }

    public bool Undo()
    {
        if (before.Count == 0) return false;
        (Text, Caret) = before[^1];
        before.RemoveAt(before.Count - 1);
        Anchor = Caret;
        isTyping = false;
        return true;
    }

    void Remember()
    {
        before.Add((Text, Caret));
        if (before.Count > KeptSteps) before.RemoveAt(0);
    }

    string Cleaned(string text) => new([.. text.ReplaceLineEndings("\n").Where(c => !char.IsControl(c) || (HasLines && c == '\n'))]);

    static string Limited(string text, int length)
    {
        if (text.Length <= length) return text;
        return text[..(length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : Math.Max(0, length))];
    }

    // ---- places in the text

    /// <summary>One letter on or back, with its accents.</summary>
    public int Letter(int from, int step)
    {
        if (step > 0) return from + StringInfo.GetNextTextElementLength(Text.AsSpan(from));
        var (at, last) = (0, 0);
        while (at < from)
        {
            last = at;
            at += StringInfo.GetNextTextElementLength(Text.AsSpan(at));
        }
        return last;
    }

    /// <summary>The next beginning of a word, or the last one before.</summary>
    public int Word(int from, int step)
    {
        var at = from;
        do at = Math.Clamp(at + step, 0, Text.Length);
        while (at > 0 && at < Text.Length && !(char.IsWhiteSpace(Text[at - 1]) && !char.IsWhiteSpace(Text[at])));
        return at;
    }

    public void SelectWord(int around)
    {
        var (from, to) = (around, around);
        while (from > 0 && char.IsLetterOrDigit(Text[from - 1])) from--;
        while (to < Text.Length && char.IsLetterOrDigit(Text[to])) to++;
        Select(from, to);
    }
}
