namespace NSLocalization.View;

using NSCopperKettle.Base;
using NSLocalization.Model;

/// <summary>Asks for the language; closes as soon as one is loaded.</summary>
public sealed class LanguagesPanel : UIView
{
    [Authored] SceneObject content;

    protected override void WhenCreated() => LocalizationController.Instance.Attach(this);
    [ObserverMethod] void OnOpenLanguagePanel() => content.SetActive(true);
    [ObserverMethod] void OnChangeLocalization(TextFontPackage fontPackage) => content.SetActive(false);
}
