namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Explains something, at once and over whatever else has opened.</summary>
public sealed class InfoTextWindow : UIView
{
    [Authored] SceneObject content;
    [Authored] Label titleText, infoText;

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenInfoTextWindow(string titleLocalizationId, string infoLocalizationId)
    {
        titleText.SetLocalize(titleLocalizationId);
        infoText.SetLocalize(infoLocalizationId);
        Object.MoveToLast();
        content.SetActive(true);
    }
}
