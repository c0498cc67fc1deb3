namespace NSLocalization.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSLocalization.Model;

/// <summary>One language, named by its code. While it loads, the card fills from the left.</summary>
public sealed class LanguageCard : UIView
{
    const float FillSpeed = 2, FadeDuration = 0.4f;
    static readonly Color FallbackProgressTint = new(0.4f, 1, 0.4f);

    [Authored] Sprite? progressSprite;
    [Authored] Color progressColor = Color.White;
    [Authored] SceneObject current;

    Button button;
    RectTransform progressMask, progressFill;
    Image progressImage;
    Color fillColor;
    bool isLoading;
    float shownProgress, finalProgress, fillAlpha;

    static LocalizationController Localization => LocalizationController.Instance;

    public void OnTap() => Localization.ChangeLanguage(Object.Name);

    protected override void WhenCreated()
    {
        button = Require<Button>();
        BuildFill();
        Localization.Attach(this);
    }

    void BuildFill()
    {
        progressMask = Part("LanguageProgress", Object);
        progressMask.Object.MoveToFirst();
        progressMask.Object.Add<RectClip>();
        progressFill = Part("Fill", progressMask.Object);
        progressImage = progressFill.Object.Add<Image>();
        progressImage.CatchesPointer = false;
        var card = Require<Image>();
        progressImage.Sprite = progressSprite ?? card.Sprite;
        progressImage.Type = card.Type;
        progressImage.KeepAspect = false;
        fillColor = progressSprite != null ? progressColor : progressColor * FallbackProgressTint;
        progressMask.Object.SetActive(false);
    }

    static RectTransform Part(string name, SceneObject parent)
    {
        var rect = new SceneObject(name, parent, rect: true).Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (Vector2.Zero, new Vector2(0, 1), new Vector2(0, 0.5f), Vector2.Zero);
        return rect;
    }

    protected override void WhenEnabled()
    {
        // On the very first screen nothing is chosen yet.
        current.SetActive(SceneController.Instance.IsMain && FontPackages.Instance.Localization == Object.Name);
        isLoading = Localization.LoadingLanguage == Object.Name;
        button.Interactable = !Localization.IsLoadingLanguage || isLoading;
        fillAlpha = isLoading ? 1 : 0;
        if (!isLoading) shownProgress = 0;
        UpdateFill();
    }

    [ObserverMethod]
    void OnLanguageLoadStarted(string language)
    {
        isLoading = language == Object.Name;
        button.Interactable = isLoading;
        if (!isLoading) return;
        shownProgress = 0;
        fillAlpha = 1;
        UpdateFill();
    }

    [ObserverMethod] void OnChangeLocalization(TextFontPackage fontPackage) => Finish(1);
    [ObserverMethod] void OnLanguageLoadFailed(string language) => Finish(shownProgress);

    void Finish(float progress)
    {
        if (isLoading) finalProgress = progress;
        isLoading = false;
        button.Interactable = true;
    }

    protected override void EachFrame()
    {
        if (fillAlpha <= 0) return;
        var time = FrameTime.UnscaledDelta;
        var target = isLoading ? Localization.LoadingProgress : finalProgress;
        shownProgress += Math.Clamp(target - shownProgress, -FillSpeed * time, FillSpeed * time);
        if (!isLoading) fillAlpha = Math.Max(0, fillAlpha - time / FadeDuration);
        UpdateFill();
    }

    void UpdateFill()
    {
        progressMask.Object.SetActive(fillAlpha > 0);
        if (fillAlpha <= 0) return;
        progressMask.AnchorMax = new Vector2(shownProgress, 1);
        progressFill.SizeDelta = new Vector2(Rect.Size.X, 0);
        progressImage.Color = fillColor.WithAlpha(fillColor.A * fillAlpha);
    }
}
