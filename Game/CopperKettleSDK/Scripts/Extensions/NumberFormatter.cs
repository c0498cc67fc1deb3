namespace NSCopperKettle;

using System.Globalization;
using NSCopperKettle.Repository;
using NSLocalization.View;

/// <summary>How amounts are shown: as they are, then in thousands, millions and billions.</summary>
public static class NumberFormatter
{
    public static string ToFormattedString(this int value) => ((long)value).ToFormattedString();

    public static string ToFormattedString(this long value) => value switch
    {
        < 100_000 => $"{value}",
        <= 999_999 => Short(value / 1_000f, "K"),
        <= 999_999_999 => Short(value / 1_000_000f, "M"),
        _ => Short(value / 1_000_000_000f, "B"),
    };

    /// <summary>With a digit behind the point where there is one to tell.</summary>
    public static string ToPercent(this double part) =>
        LocalizationRepository.GetText("Percent", (Math.Round(part * 1000) / 10).ToString("0.#", Culture));

    static CultureInfo Culture => FontPackages.Instance?.Culture ?? CultureInfo.CurrentCulture;
    static string Short(float value, string unit) => value.ToString("0.##", Culture) + unit;
}
