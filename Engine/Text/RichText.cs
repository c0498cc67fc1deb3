namespace Hollix;

using System.Globalization;

/// <summary>
/// Tags inside a text: color=#RRGGBB, b, i, u, s, size=120% (or a size, or +4), font="name" material="name", gradient="name",
/// nested as one likes. What isn't a known tag is text.
/// </summary>
static class RichText
{
    /// <param name="size">The label's own, for sizes given as numbers.</param>
    public static void Read(string text, float size, List<TextSpan> into)
    {
        var open = new List<(string Name, Func<TextLook, TextLook> Change)>();
        var look = TextLook.Plain;
        int start = 0, at = 0;
        while ((at = text.IndexOf('<', at)) >= 0)
        {
            var end = text.IndexOf('>', at);
            if (end < 0) break;
            if (!Take(text[(at + 1)..end], size, open))
            {
                at++;
                continue;
            }
            if (at > start) into.Add(new TextSpan(start, at, look));
            look = open.Aggregate(TextLook.Plain, (now, tag) => tag.Change(now));
            start = at = end + 1;
        }
        if (start < text.Length) into.Add(new TextSpan(start, text.Length, look));
    }

    static bool Take(string tag, float size, List<(string Name, Func<TextLook, TextLook> Change)> open)
    {
        if (tag.StartsWith('/'))
        {
            var last = open.FindLastIndex(t => t.Name == tag[1..]);
            if (last >= 0) open.RemoveAt(last);
            return last >= 0;
        }
        var name = tag.Split('=', ' ')[0];
        if (ChangeOf(name, ValueOf(tag, name), tag, size) is not { } change) return false;
        open.Add((name, change));
        return true;
    }

    /// <summary>What follows "name=", in quotation marks or up to the next blank.</summary>
    static string? ValueOf(string tag, string name)
    {
        var at = tag.IndexOf(name + "=", StringComparison.Ordinal);
        if (at < 0) return null;
        var value = tag[(at + name.Length + 1)..];
        return value.StartsWith('"') ? value[1..].Split('"')[0] : value.Split(' ')[0];
    }

    static Func<TextLook, TextLook>? ChangeOf(string name, string? value, string tag, float size)
    {
        switch (name)
        {
            case "b" when value == null:
                return look => look with { Bold = true };
            case "i" when value == null:
                return look => look with { Italic = true };
            case "u" when value == null:
                return look => look with { Underline = true };
            case "s" when value == null:
                return look => look with { Strike = true };
            case "color" when Color.TryParse(value, out var color):
                return look => look with { Color = color };
            case "size" when value != null && SizeOf(value, size) is { } factor:
                return look => look with { Size = factor };
            // A name that nobody knows changes nothing, but it isn't shown either.
            case "font" when value != null:
                var (font, material) = (Fonts.Find(value), ValueOf(tag, "material") is { } named ? Materials.Find(named) : null);
                return look => look with { Font = font ?? look.Font, Material = material ?? look.Material };
            case "gradient" when value != null:
                var gradient = Theme.Current.Gradients.GetValueOrDefault(value);
                return look => look with { Gradient = gradient ?? look.Gradient };
            default:
                return null;
        }
    }

    static float? SizeOf(string value, float size)
    {
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return null;
        var factor = value.EndsWith('%') ? number / 100 : value[0] is '+' or '-' ? 1 + number / size : number / size;
        return Math.Clamp(factor, 0.1f, 10);
    }
}
