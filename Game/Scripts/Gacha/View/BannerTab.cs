namespace NSGacha.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSGacha.Model;
using NSGacha.Save;

/// <summary>One of the banners to choose from. The chosen one stands out to the left.</summary>
public sealed class BannerTab : UIView
{
    const float SelectedShift = 30, SelectDuration = 0.3f, DeselectDuration = 0.15f;

    [Authored] RectTransform content;
    [Authored] Image background;
    [Authored] WishHead wishHead;
    [Authored] Label title, dateText;
    [Authored] SceneObject selectedGlow;
    [Authored] Dot dot;
    [Authored] Sprite basicBackground, featuredBackground;
    Action<BannerInstance>? tapAction;
    bool isSelected;

    public BannerInstance? BannerInstance { get; private set; }

    public static string GetTitle(Banner banner) => banner.FeaturedCustomerId is { } heroine
        ? LocalizationRepository.GetText("GirlSummon", LocalizationRepository.GetText(heroine)) : LocalizationRepository.GetText("BasicSummon");

    public void Setup(BannerInstance bannerInstance, Action<BannerInstance> tapAction)
    {
        (BannerInstance, this.tapAction) = (bannerInstance, tapAction);
        Show();
        Select(false, 0);
        var banner = bannerInstance.Banner!;
        title.SetLocalize(() => GetTitle(banner));
        background.Sprite = banner.FeaturedCustomerId == null ? basicBackground : featuredBackground;
        wishHead.Setup(banner.FeaturedCustomerId ?? BannerCard.BasicBannerGirlId);
        dateText.Object.SetActive(banner.StartEndDate.Length > 0);
        if (banner.StartEndDate.Length > 0) dateText.SetLocalize(banner.StartEndDate);
        dot.Ask(() => Sign.Red(bannerInstance.IsFreeRollReady) ?? Sign.Teal(bannerInstance.CanRoll));
    }

    public void SetSelected(bool selected)
    {
        if (selected != isSelected) Select(selected, selected ? SelectDuration : DeselectDuration);
    }

    void Select(bool selected, float seconds)
    {
        isSelected = selected;
        selectedGlow.SetActive(selected);
        Tween.KillAll(content);
        var x = selected ? -SelectedShift : 0;
        if (seconds > 0 && Object.Active) content.TweenAnchoredX(x, seconds).Ease(selected ? Ease.OutBack : Ease.OutQuad).RealTime();
        else content.AnchoredPosition = content.AnchoredPosition with { X = x };
    }

    void OnTap() => tapAction?.Invoke(BannerInstance!);

    protected override void WhenDisabled() => Select(isSelected, 0);
}
