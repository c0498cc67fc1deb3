namespace Vantora.Analytics;

using System.Globalization;
using System.Text;

/// <summary>
/// Writes one flat JSON object member by member, in the order and number forms that the collector has always received.
/// </summary>
sealed class AnalyticsJsonWriter
{
    readonly StringBuilder _text = new("{", 512);

    /// <summary>The beginning that all event bodies share; only a charge has one to tell of.</summary>
    public static AnalyticsJsonWriter BeginEvent(string action, AnalyticsChargeRequest? charge)
    {
        var body = new AnalyticsJsonWriter().AppendStringProperty("action", action);
        return charge == null
            ? body
            : body.AppendStringProperty("orderId", charge.OrderId)
                .AppendStringProperty("currencyCode", charge.CurrencyCode)
                .AppendNumberProperty("amount", charge.Amount)
                .AppendStringProperty("product", charge.ProductId);
    }

    public AnalyticsJsonWriter AppendStringProperty(string name, string? value)
    {
        AppendName(name).Append('"');
        AppendEscaped(value);
        _text.Append('"');
        return this;
    }

    public AnalyticsJsonWriter AppendNumberProperty(string name, long value)
    {
        AppendName(name).Append(CultureInfo.InvariantCulture, $"{value}");
        return this;
    }

    public AnalyticsJsonWriter AppendNumberProperty(string name, double value)
    {
        AppendName(name).Append(RoundTrip(value));
        return this;
    }

    public AnalyticsJsonWriter AppendNumberProperty(string name, float value)
    {
        AppendName(name).Append(RoundTrip(value));
        return this;
    }

    public AnalyticsJsonWriter AppendBooleanProperty(string name, bool value)
    {
        AppendName(name).Append(value ? "true" : "false");
        return this;
    }

    public string Complete() => _text.Append('}').ToString();

    StringBuilder AppendName(string name)
    {
        if (_text.Length > 1)
            _text.Append(',');
        return _text.Append('"').Append(name).Append("\":");
    }

    void AppendEscaped(string? value)
    {
        foreach (var character in value ?? "")
            _ = character switch
            {
                '\\' => _text.Append(@"\\"),
                '"' => _text.Append("\\\""),
                '\r' => _text.Append(@"\r"),
                '\n' => _text.Append(@"\n"),
                '\t' => _text.Append(@"\t"),
                _ => _text.Append(character),
            };
    }

    // Fewer digits where they suffice, else all of them: not the shortest form that today's runtime prints by itself.
    static string RoundTrip(double value)
    {
        var text = value.ToString("G15", CultureInfo.InvariantCulture);
        return double.Parse(text, CultureInfo.InvariantCulture) == value ? text : value.ToString("G17", CultureInfo.InvariantCulture);
    }

    static string RoundTrip(float value)
    {
        var text = value.ToString("G7", CultureInfo.InvariantCulture);
        return float.Parse(text, CultureInfo.InvariantCulture) == value ? text : value.ToString("G9", CultureInfo.InvariantCulture);
    }
}
