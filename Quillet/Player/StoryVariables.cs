namespace Quillet;

using System.Globalization;

/// <summary>What stories remember: texts, numbers (float), true and false. Names that begin with "G_" outlast the story.</summary>
public sealed class StoryVariables
{
    readonly Dictionary<string, object> values = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The name, and the value or nothing when it was removed.</summary>
    public event Action<string, object?>? Updated;

    public object? Get(string name) => values.GetValueOrDefault(name);

    public void Set(string name, object? value)
    {
        if (value is int or long or double) value = Convert.ToSingle(value, CultureInfo.InvariantCulture);
        if (value == null) values.Remove(name);
        else values[name] = value;
        Updated?.Invoke(name, value);
    }

    internal void Reset()
    {
        foreach (var name in values.Keys.Where(name => !name.StartsWith("G_", StringComparison.OrdinalIgnoreCase)).ToArray()) Set(name, null);
    }

    /// <summary>"{G_PlayerName}" becomes the variable's value.</summary>
    public string Fill(string text)
    {
        for (var from = text.IndexOf('{'); from >= 0; from = text.IndexOf('{', from + 1))
        {
            var to = text.IndexOf('}', from);
            if (to < 0) break;
            var value = Expression.ToText(Get(text[(from + 1)..to]));
            text = string.Concat(text.AsSpan(0, from), value, text.AsSpan(to + 1));
            from += value.Length - 1;
        }
        return text;
    }
}
