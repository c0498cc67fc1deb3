namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>Which font package draws which languages, as the content has it. The one in force is <see cref="NSLocalization.View.FontPackages"/>' own.</summary>
public sealed class LocalizationToFontRepository : JsonRepository<LocalizationToFontRepository, ListModelString>
{
    protected override string JsonFile() => "Localization/LocalizationToFontRepository.json";

    public string GetFontKey(string language) => GetFirst(row => row.List.Contains(language))?.GetID() ?? "Default";
}
