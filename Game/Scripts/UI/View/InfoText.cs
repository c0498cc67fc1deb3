namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>One short line over the screen. A newer one takes its place.</summary>
public sealed class InfoText : MonoSingleton<InfoText>
{
    const float Rise = 24;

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
        if (!content.ActiveSelf) ComeIn();
        After(seconds, HideInfoText);
    }

    public void ShowInfoLocalizedText(string key, float seconds) => ShowInfoText(LocalizationRepository.GetText(key), seconds);

    public void HideInfoText() => content.SetActive(false);

    void ComeIn()
    {
        content.SetActive(true);
        var (rect, group, time) = (content.Rect, content.GetOrAdd<OpacityGroup>(), Theme.Current.Seconds("toastIn"));
        Tween.KillAll(rect, complete: true);
        var place = rect.AnchoredPosition;
        rect.AnchoredPosition = place - new Vector2(0, Rise);
        group.Alpha = 0;
        rect.TweenAnchored(place, time).Ease(Ease.OutCubic);
        group.TweenAlpha(1, time);
    }
}
