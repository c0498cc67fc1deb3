namespace NSCopperKettle;

/// <summary>How amounts are shown: as they are, then in thousands, millions and billions.</summary>
public static class NumberFormatter
{
    public static string ToFormattedString(this long amount) => amount switch
    {
        < 100_000 => amount.ToString(),
        <= 999_999 => Short(amount / 1_000f, "K"),
        <= 999_999_999 => Short(amount / 1_000_000f, "M"),
        _ => Short(amount / 1_000_000_000f, "B"),
    };

    static string Short(float amount, string unit) => amount.ToString("0.##") + unit;
}
