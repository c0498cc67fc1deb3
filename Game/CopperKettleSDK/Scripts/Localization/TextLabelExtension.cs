namespace NSCopperKettle;

using NSCopperKettle.View.UI;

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

    public static LocalizedText GetLocalizedText(this Label label) => label.Object.GetOrAdd<LocalizedText>();
}
