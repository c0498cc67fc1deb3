namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>The texts of the language in force. A key without a text shows itself.</summary>
public sealed class LocalizationRepository : Repository<LocalizationRepository, KeyStringPair>
{
    /// <summary>A text that counts something can have another one for a single thing: "Apples" has "ApplesOne".</summary>
    public static string GetText([TextKey] string key, params string[] args) =>
        Fill((args.Contains("1") ? Instance.GetByID(key + "One") : null)?.Value ?? Instance.GetByID(key)?.Value ?? key, args);

    /// <summary>Puts the arguments in the places of "@arg1", "@arg2" and so on.</summary>
    public static string Fill(string text, params string[] args)
    {
        for (var i = 0; i < args.Length; i++) text = text.Replace($"@arg{i + 1}", args[i]);
        return text;
    }
}
