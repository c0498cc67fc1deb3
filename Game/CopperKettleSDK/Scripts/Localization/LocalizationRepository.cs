namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>The texts of the language in force. A key without a text shows itself.</summary>
public sealed class LocalizationRepository : Repository<LocalizationRepository, KeyStringPair>
{
    public static string GetText(string key) => Instance.GetByID(key)?.Value ?? key;
    public static string GetText(string key, string arg1) => GetText(key).Replace("@arg1", arg1);
    public static string GetText(string key, string arg1, string arg2) => GetText(key, arg1).Replace("@arg2", arg2);
}
