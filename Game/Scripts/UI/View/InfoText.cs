namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>One short line over the screen. A newer one takes its place.</summary>
public sealed class InfoText : MonoSingleton<InfoText>
{
    [Authored] SceneObject content;
    [Authored] Label infoText;
    [Authored] Image icon;

    /// <param name="spriteId">A picture before the text: what is missing, or a tick.</param>
    public void ShowInfoText(string text, float seconds, string? spriteId = null)
    {
        CancelCalls();
        icon.Object.SetActive(spriteId != null);
        icon.LoadSprite(spriteId);
        infoText.Text = text;
        content.SetActive(true);
        After(seconds, HideInfoText);
    }

    public void ShowInfoLocalizedText(string key, float seconds) => ShowInfoText(LocalizationRepository.GetText(key), seconds);

    public void HideInfoText() => content.SetActive(false);
}
