namespace Hollix;

/// <summary>A stretch of text that looks the same.</summary>
public readonly record struct TextSpan(string Text, TextLook Look);

/// <summary>What tags changed; nothing set means as the label says.</summary>
public readonly record struct TextLook(Color? Color, bool Bold, bool Italic, float Size, string? Font, string? Gradient)
{
    public static readonly TextLook Plain = new(null, false, false, 1, null, null);
}

/// <summary>
/// Tags inside a text: color=#RRGGBB, b, i, size=120%, font="name", gradient="name", nested as one likes. What isn't a known
/// tag is text.
/// </summary>
public static class RichText
{
    public static List<TextSpan> Parse(string text)
    {
        if (!text.Contains('<')) return [new TextSpan(text, TextLook.Plain)];
        var spans = new List<TextSpan>();
        var open = new Stack<(string Tag, TextLook Before)>();
        var look = TextLook.Plain;
        var start = 0;
        var at = 0;
        while ((at = text.IndexOf('<', at)) >= 0)
        {
            var end = text.IndexOf('>', at);
            if (end < 0) break;
            var tag = text[(at + 1)..end];
            var next = look;
            if (tag.StartsWith('/'))
            {
                if (!open.TryPeek(out var last) || last.Tag != tag[1..])
                {
                    at++;
                    continue;
                }
                next = open.Pop().Before;
            }
            else if (Apply(tag, look) is { } changed)
            {
                open.Push((tag.Split('=', ' ')[0], look));
                next = changed;
            }
            else
            {
                at++;
                continue;
            }
            if (at > start) spans.Add(new TextSpan(text[start..at], look));
            look = next;
            start = at = end + 1;
        }
        if (start < text.Length) spans.Add(new TextSpan(text[start..], look));
        return spans;
    }

    static TextLook? Apply(string tag, TextLook look)
    {
        var equals = tag.IndexOf('=');
        var value = equals < 0 ? "" : tag[(equals + 1)..].Split("\" ")[0].Trim('"');
        return (equals < 0 ? tag : tag[..equals]) switch
        {
            "b" => look with { Bold = true },
            "i" => look with { Italic = true },
            "color" when Color.TryParse(value, out var color) => look with { Color = color },
            "size" when float.TryParse(value.TrimEnd('%'), System.Globalization.CultureInfo.InvariantCulture, out var percent) =>
                look with { Size = percent / 100 },
            "font" => look with { Font = value },
            "gradient" => look with { Gradient = value },
            _ => null,
        };
    }
}
