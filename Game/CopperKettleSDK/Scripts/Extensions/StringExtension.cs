namespace NSCopperKettle;

using System.Text.RegularExpressions;

public static partial class StringExtension
{
    /// <summary>ResearchScroll becomes research_scroll.</summary>
    public static string ToUnderscoreCase(this string str) => InnerCapital().Replace(str, "_$0").ToLowerInvariant();

    /// <summary>research_scroll becomes ResearchScroll.</summary>
    public static string ToCamelCase(this string str) =>
        string.Concat(str.Split('_', StringSplitOptions.RemoveEmptyEntries).Select(part => char.ToUpperInvariant(part[0]) + part[1..]));

    [GeneratedRegex("(?<=[a-z0-9])[A-Z]")]
    private static partial Regex InnerCapital();
}
