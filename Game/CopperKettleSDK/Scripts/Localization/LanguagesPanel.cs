namespace NSLocalization.View;

using NSCopperKettle.Base;
using NSLocalization.Model;

/// <summary>Asks for the language; closes as soon as one is loaded. Only in the shop the player can leave it as it is.</summary>
public sealed class LanguagesPanel : UIView
{
    [Authored] SceneObject content, close;

    protected override void WhenCreated() => LocalizationController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenLanguagePanel()
    {
        close.SetActive(SceneController.Instance.IsMain);
        content.SetActive(true);
    }

    [ObserverMethod] void OnChangeLocalization(TextFontPackage fontPackage) => content.SetActive(false);
    void OnTapClose() => content.SetActive(false);
}
