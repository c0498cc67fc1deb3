namespace NSCopperKettle;

/// <summary>How amounts are shown: as they are, then in thousands, millions and billions.</summary>
public static class NumberFormatter
{
    public static string ToFormattedString(this int value) => ((long)value).ToFormattedString();

    public static string ToFormattedString(this long value) => value switch
    {
        < 100_000 => value.ToString(),
        <= 999_999 => Short(value / 1_000f, "K"),
        <= 999_999_999 => Short(value / 1_000_000f, "M"),
        _ => Short(value / 1_000_000_000f, "B"),
    };

    static string Short(float value, string unit) => value.ToString("0.##") + unit;
}
