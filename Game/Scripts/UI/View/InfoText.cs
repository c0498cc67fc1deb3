namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>One short line over the screen. A newer one takes its place.</summary>
public sealed class InfoText : MonoSingleton<InfoText>
{
    /// <summary>Below the title of a panel that is open.</summary>
    const float UnderTitles = 72;

    [Authored] RectTransform place;
    [Authored] SceneObject content;
    [Authored] Label infoText;
    [Authored] Image icon;

    Vector2 usualPlace;

    protected override void WhenCreated() => usualPlace = place.AnchoredPosition;

    /// <param name="spriteId">A picture before the text: what is missing, or a tick.</param>
    public void ShowInfoText(string text, float seconds, string? spriteId = null)
    {
        CancelCalls();
        icon.Object.SetActive(spriteId != null);
        icon.LoadSprite(spriteId);
        infoText.Text = text;
        place.AnchoredPosition = usualPlace - new Vector2(0, Keys.TopWindow == null ? 0 : UnderTitles);
        content.SetActive(true);
        After(seconds, HideInfoText);
    }

    public void ShowInfoLocalizedText(string key, float seconds) => ShowInfoText(LocalizationRepository.GetText(key), seconds);

    public void HideInfoText() => content.SetActive(false);
}
