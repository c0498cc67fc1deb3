namespace NSGacha.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSDaily;
using NSGacha.Save;
using NSIAP;
using NSReward.Model;

/// <summary>The chosen banner: its heroine beside the orb, and below them all that can be done with it.</summary>
public sealed class BannerCard : UIView
{
    public const string BasicBannerGirlId = "Colette";
    const float GirlIntroDistance = 260, GirlIntroDuration = 0.45f, SphereBobDistance = 10, SphereBobSpeed = 1.6f, WideScreen = 1800;

    [Authored] Label title, progressText, timerText;
    [Authored] Image screenBackground, sphereImage, sphereLight, featuredSwirl;
    [Authored] Sprite basicScreenBackground, featuredScreenBackground, basicSphere, featuredSphere, basicLight, featuredLight;
    [Authored] CharacterPrefabHolder girl;
    [Authored] RectTransform girlIntro, sphere, wishPlace;
    [Authored] OpacityGroup girlCanvasGroup;
    [Authored] Slider progress;
    [Authored] SceneObject chestFills, chestReady, chestOpens, chestPatrons, timer, freeRollButton, summonButtons, tutorialContent, tutorialButton;
    [Authored] WishButton summon1, summon10;
    string? shownGirlId;
    float girlRestPositionX, sphereRestPositionY;

    public BannerInstance? BannerInstance { get; private set; }
    public SceneObject TutorialButton => tutorialButton;
    /// <summary>Where she stands while she is there to be seen.</summary>
    public CharacterPrefabHolder Girl => girl;
    /// <summary>Where wishes come true: before her heart.</summary>
    public RectTransform WishPlace => wishPlace;
    public Sprite SpherePicture => sphereImage.Sprite!;
    public void ShowSphere(bool isShown) => sphere.Object.SetActive(isShown);
    public Image ScreenBackground => screenBackground;

    protected override void WhenCreated()
    {
        (girlRestPositionX, sphereRestPositionY) = (girlIntro.AnchoredPosition.X, sphere.AnchoredPosition.Y);
        GachaController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    public void Setup(BannerInstance bannerInstance)
    {
        BannerInstance = bannerInstance;
        if (!bannerInstance.Active)
        {
            Hide();
            return;
        }
        Show();
        var banner = bannerInstance.Banner!;
        var heroine = banner.FeaturedCustomerId;
        title.SetLocalize(() => BannerTab.GetTitle(banner));
        screenBackground.Sprite = heroine == null ? basicScreenBackground : featuredScreenBackground;
        sphereImage.Sprite = heroine == null ? basicSphere : featuredSphere;
        sphereLight.Sprite = heroine == null ? basicLight : featuredLight;
        featuredSwirl.Object.SetActive(heroine != null);
        ShowGirl(heroine ?? BasicBannerGirlId);
        UpdateProgress();
    }

    // ---- the heroine

    void ShowGirl(string id)
    {
        if (id == shownGirlId) return;
        shownGirlId = id;
        StopIntro();
        girlCanvasGroup.Alpha = 0;
        girl.Setup(id + "_UI", PlayIntro);
    }

    void PlayIntro()
    {
        StopIntro();
        if (!Object.Active) return;
        girlIntro.AnchoredPosition -= new System.Numerics.Vector2(GirlIntroDistance, 0);
        girlCanvasGroup.Alpha = 0;
        girlIntro.TweenAnchoredX(girlRestPositionX, GirlIntroDuration).Ease(Ease.OutCubic).RealTime();
        girlCanvasGroup.TweenAlpha(1, GirlIntroDuration).Ease(Ease.OutQuad).RealTime();
    }

    void StopIntro()
    {
        Tween.KillAll(girlIntro);
        Tween.KillAll(girlCanvasGroup);
        girlIntro.AnchoredPosition = girlIntro.AnchoredPosition with { X = girlRestPositionX };
        girlCanvasGroup.Alpha = 1;
    }

    protected override void WhenDisabled() => StopIntro();

    protected override void EachFrame()
    {
        var bob = SphereBobDistance * MathF.Sin(SphereBobSpeed * (float)FrameTime.SinceStart);
        sphere.AnchoredPosition = sphere.AnchoredPosition with { Y = sphereRestPositionY + bob };
        if (timer.ActiveSelf && DailyController.Instance.DailyHolder.DailyTimer is { } day) timerText.SetLocalize(day.Remaining);
    }

    // ---- chest, prices, the free wish

    void UpdateProgress()
    {
        if (BannerInstance is not { Active: true, Banner: { } banner } instance) return;
        progress.Value = Math.Min(1, (float)instance.RollCount / banner.NeededForChest);
        progressText.Text = $"{instance.RollCount}/{banner.NeededForChest}";
        var isPatron = IAPController.Instance.SubscriptionOfferHolder.IsSubscribed;
        chestFills.SetActive(!instance.IsChestReady);
        chestReady.SetActive(instance.IsChestReady);
        chestOpens.SetActive(isPatron);
        chestPatrons.SetActive(!isPatron);
        freeRollButton.SetActive(instance.IsFreeRollReady);
        timer.SetActive(instance.FreeRollTicking);
        var isShort = instance.IsFreeRollReady || (instance.FreeRollTicking && Rect.Size.X < WideScreen);
        summon1.Setup(instance, 1, isMain: !instance.IsFreeRollReady, isShort, marked: true);
        summon10.Setup(instance, 10, isMain: false, isShort, marked: true);
    }

    protected override void WhenResized() => UpdateProgress();

    void UpdateProgress(BannerInstance changed)
    {
        if (changed == BannerInstance) UpdateProgress();
    }

    [ObserverMethod] void OnBuyGachaRoll(List<Reward> rewards, BannerInstance banner, Currency price, int amount) => UpdateProgress(banner);
    [ObserverMethod] void OnOpenBannerChest(Reward reward, BannerInstance banner) => UpdateProgress(banner);
    [ObserverMethod] void OnFreeGachaRoll(List<Reward> rewards, BannerInstance banner) => UpdateProgress(banner);
    [ObserverMethod] void OnFreeRollTimerCompleted(BannerInstance banner) => UpdateProgress(banner);
    [ObserverMethod] void OnOpenGachaPanel() => UpdateProgress();
    [ObserverMethod] void OnSubscriptionStart() => UpdateProgress();
    [ObserverMethod] void OnSubscriptionCompleted() => UpdateProgress();
    [ObserverMethod] void OnUpdateCurrency(Currency currency) => UpdateProgress();

    [ObserverMethod]
    void OnNewBannerRewardByDate(BannerInstance banner)
    {
        if (banner == BannerInstance) Setup(banner);
    }

    [ObserverMethod]
    void OnBannerFinished(BannerInstance banner)
    {
        if (banner == BannerInstance) Hide();
    }

    // ---- taps

    void OnTapSummon(int amount)
    {
        var banner = BannerInstance!;
        WishButton.Ask(banner, amount, () => GachaController.Instance.BuyGachaRoll(banner, banner.PriceOf(amount), amount));
    }

    void OnTapSummon1Free() => GachaController.Instance.FreeGachaRoll(BannerInstance!, 1);
    void OnTapShowDropRate() => GachaController.Instance.ShowDropRateWindow(BannerInstance!);
    void OnTapChest() => GachaController.Instance.OpenBannerChest(BannerInstance!);

    /// <summary>The very first wish: nothing else can be done meanwhile.</summary>
    public void ShowTutorialButton() => ShowTutorial(true);

    void ShowTutorial(bool isShown)
    {
        tutorialContent.SetActive(isShown);
        summonButtons.SetActive(!isShown);
        if (isShown) title.SetLocalize("FirstWish");
    }

    void OnTapTutorialButton()
    {
        ShowTutorial(false);
        GachaController.Instance.TutorialGachaRoll(BannerInstance!);
    }
}
