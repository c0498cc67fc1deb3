namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSLocalization.Model;

/// <summary>One short line over the screen. A newer one takes its place. It leaves the title of an open window free.</summary>
public sealed class InfoText : MonoSingleton<InfoText>
{
    /// <summary>Between the line and a title, where there is room for it, and where the counters end.</summary>
    const float Gap = 16, Highest = 80;

    [Authored] RectTransform place;
    [Authored] SceneObject content;
    [Authored] Label infoText;
    [Authored] Image icon;

    float usualTop;

    protected override void WhenCreated()
    {
        usualTop = -place.AnchoredPosition.Y;
        LocalizationController.Instance.Attach(this);
    }

    [ObserverMethod] void OnChangeLocalization(TextFontPackage fontPackage) => HideInfoText();

    /// <param name="spriteId">A picture before the text: what is missing, or a tick.</param>
    public void ShowInfoText(string text, float seconds, string? spriteId = null)
    {
        CancelCalls();
        icon.Object.SetActive(spriteId != null);
        icon.LoadSprite(spriteId);
        infoText.Text = text;
        Place();
        content.SetActive(true);
        After(seconds, HideInfoText);
    }

    public void ShowInfoLocalizedText(string key, float seconds) => ShowInfoText(LocalizationRepository.GetText(key), seconds);

    /// <summary>The one way to say no: what was pressed shakes its head, one hears it, and the line says why.</summary>
    /// <param name="spriteId">What is missing, or too much.</param>
    public void Refuse(string text, string? spriteId = null, float seconds = 2)
    {
        SoundButton.RefusePress();
        ShowInfoText(text, seconds, spriteId);
    }

    public void RefuseLocalized(string key) => Refuse(LocalizationRepository.GetText(key));

    public void HideInfoText() => content.SetActive(false);

    /// <summary>A window may open while the line is shown.</summary>
    protected override void AfterFrame()
    {
        if (content.ActiveSelf) Place();
    }

    void Place() => place.AnchoredPosition = new Vector2(0, -Top());

    float Top()
    {
        if (Keys.TopWindow is not KeyWindow { Title: { } title }) return usualTop;
        var (from, to) = (FromTop(title, title.Max.Y), FromTop(title, title.Min.Y));
        var height = place.Size.Y;
        if (from >= usualTop + height + Gap || to <= usualTop) return usualTop;
        return from - height >= Highest ? Math.Max(Highest, from - Gap - height) : to + Gap;
    }

    float FromTop(RectTransform title, float y) => Rect.Max.Y - Rect.FromScreen(title.ToScreen(new Vector2(0, y))).Y;
}
