namespace NSCopperKettle;

using NSCopperKettle.View.UI;
using NSLocalization.View;

/// <summary>How every feature puts text on a label that follows the language.</summary>
public static class TextLabelExtension
{
    public static void SetLocalize(this Label label, string key) => GetLocalizedText(label).SetText(key);
    public static void SetLocalize(this Label label, string key, params string[] args) => GetLocalizedText(label).SetText(key, args);
    public static void SetLocalize(this Label label, Func<string> textProvider) => GetLocalizedText(label).SetText(textProvider);

    /// <summary>A running countdown, written once; whoever counts writes it again.</summary>
    public static void SetLocalize(this Label label, TimeSpan duration) => label.Text = LocalizationController.Instance.LocalizeTime(duration);
    public static void SetLocalizeStaticTime(this Label label, TimeSpan duration) =>
        label.Text = LocalizationController.Instance.LocalizeStaticTime(duration);

    /// <summary>From the first to the last day, written as the game's language does, whatever the computer speaks.</summary>
    public static void SetLocalizeDays(this Label label, DateTime first, DateTime last) => label.SetLocalize(() =>
    {
        var culture = FontPackages.Instance.Culture;
        return $"{first.ToString("d", culture)} - {last.ToString("d", culture)}";
    });

    public static LocalizedText GetLocalizedText(this Label label) => label.Object.GetOrAdd<LocalizedText>();
}
