namespace NSServer.Repository;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Web addresses by name, set in the scene. A development build goes to the one whose name ends in "_dev", where there is one.</summary>
public sealed class UrlRepository : Repository<UrlRepository, KeyStringPair>
{
    public static bool IsDev => App.IsDevelopment;

    public string GetUrl(string? key)
    {
        if (!string.IsNullOrEmpty(key) && GetByID(key) == null && (!IsDev || ValueOf(key + "_dev").Length == 0))
            Log.Error($"[UrlRepository] URL key '{key}' not found!");
        return GetUrl(key, IsDev);
    }

    public string GetUrl(string? key, bool dev)
    {
        if (string.IsNullOrEmpty(key)) return "";
        return dev && ValueOf(key + "_dev") is { Length: > 0 } url ? url : ValueOf(key);
    }

    string ValueOf(string key) => GetByID(key)?.Value ?? "";
}
