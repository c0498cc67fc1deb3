namespace Hollix;

/// <summary>Where a text may go on in the next line, besides at blanks.</summary>
static class LineBreaks
{
    const string Opening = "「『（［｛〈《【〔“‘", Closing = "」』）］｝〉》】〕”’、。，．：；！？ー・…々ぁぃぅぇぉっゃゅょァィゥェォッャュョ";

    public static bool Between(char before, char after)
    {
        // Words joined by a hyphen, but neither a minus nor a range of numbers.
        if (before is '-' or '‐' or '–') return char.IsLetter(after);
        // Windows writes a file's place as one long word.
        if (before == '\\') return true;
        return (IsIdeograph(before) || IsIdeograph(after)) && !Opening.Contains(before) && !Closing.Contains(after);
    }

    /// <summary>Writing without blanks.</summary>
    static bool IsIdeograph(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';
}
