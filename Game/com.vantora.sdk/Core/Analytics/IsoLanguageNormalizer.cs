namespace Vantora.Analytics;

public static class IsoLanguageNormalizer
{
    /// <summary>The two-letter code of a language tag such as "en-US" or "pt_BR"; empty when it has none.</summary>
    public static string Normalize(string? raw)
    {
        if (string.IsNullOrWhiteSpace(raw))
            return "";

        var code = raw.Trim();
        if (code.IndexOfAny(['-', '_']) is var separator and >= 0)
            code = code[..separator];
        if (code.Length != 2 || !code.All(char.IsAsciiLetter))
            return "";
        return RewriteJavaLegacyCode(code.ToLowerInvariant());
    }

    /// <summary>Java still reports three languages under withdrawn codes.</summary>
    static string RewriteJavaLegacyCode(string code) => code switch
    {
        "in" => "id",
        "iw" => "he",
        "ji" => "yi",
        _ => code,
    };
}
