namespace NSLocalization.View;

using System.Globalization;
using NSAddressables;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View.UI;
using NSLocalization.Model;

/// <summary>Which language is in force and what it is drawn with.</summary>
public sealed class FontPackages : MonoSingleton<FontPackages>
{
    const string DefaultPackageId = "Default";

    readonly TextFontPackage defaultFontPackage = new(Fonts.Default, Materials.Find(LocalizedText.OutlineMaterial));
    [Authored] ListModelString[] localizationToFontPackage = [new() { id = DefaultPackageId, list = ["en", "de"] }];
    TextFontPackage? fontPackage;

    /// <summary>None until the first language is loaded.</summary>
    public string? Localization { get; private set; }
    /// <summary>How it writes dates and numbers, whatever the computer speaks. The English here is British.</summary>
    public CultureInfo Culture => CultureInfo.GetCultureInfo(Localization is null or "en" ? "en-GB" : Localization);
    public TextFontPackage FontPackage => fontPackage ??= defaultFontPackage;
    public TextFontPackage DefaultFontPackage => defaultFontPackage;
    public List<string> AllLanguages => [.. localizationToFontPackage.SelectMany(row => row.List)];

    public string? GetPackageId(string? localization) =>
        string.IsNullOrEmpty(localization) ? null : Array.Find(localizationToFontPackage, row => row.List.Contains(localization))?.GetID();

    public async System.Threading.Tasks.Task<TextFontPackage?> LoadFontPackage(string? localization, Action<ContentHandle>? downloadCallback)
    {
        var id = GetPackageId(localization);
        return id == DefaultPackageId ? defaultFontPackage : await AddressablesController.Instance.LoadAssetAsync<TextFontPackage>(id, downloadCallback);
    }

    public void SetFontPackage(string localization, TextFontPackage fontPackage)
    {
        Localization = localization;
        this.fontPackage = fontPackage;
    }

    public void ReleaseUnusedPackage(string? localization)
    {
        var id = GetPackageId(localization);
        if (!string.IsNullOrEmpty(id) && id != DefaultPackageId && id != GetPackageId(Localization)) AddressablesController.Instance.ReleaseAsset(id);
    }
}
