namespace NSGacha.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGacha.Save;
using NSIAP;
using NSReward.Model;
using NSTutorial;

/// <summary>The room of wishes. Two pages of the store stand in it as well.</summary>
public sealed class GachaPanel : UIView
{
    const string ActiveTabName = "Active";
    const float PullUiFadeDuration = 0.3f;

    [Authored] SceneObject content, summonContent, leftButtons, summonPage, tabs, closeButton, crystalsPage, monthlyPage;
    [Authored] BannerCard bannerCard;
    [Authored] BannerTab bannerTab;
    [Authored, Optional] UIView? crystalWindow, monthlyOffersWindow;
    /// <summary>Everything that a ceremony has no use for.</summary>
    [Authored] List<OpacityGroup> pullHidden = [];
    readonly List<BannerTab> bannerTabs = [];
    BannerInstance? selectedBanner;
    OpacityGroup? counters;

    protected override void WhenCreated()
    {
        GachaController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
        Dot.On(BottomMenu.Instance, "gacha").Ask(() => Sign.Red(GachaController.Instance.GachaHolder.Banners.Exists(banner => banner is { Active: true, IsFreeRollReady: true }))
            ?? Sign.Teal(GachaController.Instance.GachaHolder.Banners.Exists(banner => banner.CanRoll)));
    }

    // ---- open and close

    void Open()
    {
        content.SetActive(true);
        ShowCounters(ofWishes: true);
        var isFree = TutorialController.Instance.TutorialHolder.IsFinished;
        leftButtons.SetActive(isFree);
        tabs.SetActive(isFree);
        closeButton.SetActive(isFree);
        crystalsPage.SetActive(crystalWindow != null);
        monthlyPage.SetActive(monthlyOffersWindow != null);
        SoundController.Instance.PlayMusic("wishes-room");
    }

    void Close()
    {
        if (!content.ActiveSelf) return;
        content.SetActive(false);
        ShowCounters(ofWishes: false);
        SoundController.Instance.StopMusic("wishes-room");
    }

    /// <summary>Wish crystals are counted only here, gold everywhere else. The main menu leaves its place to the button that closes.</summary>
    static void ShowCounters(bool ofWishes)
    {
        Scenes.Find<GachaCrystalView>(includeInactive: true)?.Object.SetActive(ofWishes);
        Scenes.Find<GoldView>(includeInactive: true)?.Object.SetActive(!ofWishes);
        // What counted only where the player comes from.
        Scenes.Find<ShardDustView>()?.Hide();
        Scenes.Find<ResearchScrollView>()?.Hide();
        Fade(TopMenu.Instance.Object.GetOrAdd<OpacityGroup>(), !ofWishes);
    }

    static void Fade(OpacityGroup group, bool isShown, float seconds = 0)
    {
        Tween.KillAll(group);
        group.Interactable = group.BlocksPointer = isShown;
        if (seconds > 0) group.TweenAlpha(isShown ? 1 : 0, seconds).RealTime();
        else group.Alpha = isShown ? 1 : 0;
    }

    void OnTapClose() => IAPController.Instance.CloseStorePanel();

    [ObserverMethod] void OnShowMainScreen() => Close();
    [ObserverMethod] void OnCloseStorePanel() => Close();
    /// <summary>The store has its own place, and this room would lie over it.</summary>
    [ObserverMethod] void OnOpenStorePanel() => Close();

    // ---- pages

    void HideTabs()
    {
        summonContent.SetActive(false);
        crystalWindow?.Hide();
        monthlyOffersWindow?.Hide();
        foreach (var page in leftButtons.Children) page.Find(ActiveTabName)!.SetActive(false);
    }

    void OnTapSummon()
    {
        ShowPage(summonPage, summonContent);
        SetupBanners();
    }

    void OnTapCrystals() => ShowPage(crystalsPage, crystalWindow!.Object);
    void OnTapMonthlyOffers() => ShowPage(monthlyPage, monthlyOffersWindow!.Object);

    void ShowPage(SceneObject button, SceneObject page)
    {
        HideTabs();
        button.Find(ActiveTabName)!.SetActive(true);
        page.SetActive(true);
    }

    [ObserverMethod]
    void OnOpenGachaPanel()
    {
        Open();
        OnTapSummon();
    }

    /// <summary>In front of whichever panel the player comes from.</summary>
    void OpenFromOutside()
    {
        if (content.ActiveSelf) return;
        Object.MoveToLast();
        IAPController.Instance.OpenStorePanel();
        Open();
    }

    [ObserverMethod]
    void OnOpenCrystalOfferWindow()
    {
        if (crystalWindow == null) return;
        OpenFromOutside();
        OnTapCrystals();
    }

    [ObserverMethod]
    void OnOpenMonthlyOffersWindow()
    {
        if (monthlyOffersWindow == null) return;
        OpenFromOutside();
        OnTapMonthlyOffers();
    }

    // ---- banners

    void SetupBanners()
    {
        var banners = GachaController.Instance.GachaHolder.Banners.FindAll(banner => banner.Active);
        Fill(bannerTab, bannerTabs, banners, (tab, banner) => tab.Setup(banner, SelectBanner));
        selectedBanner = banners.Find(banner => banner == selectedBanner) ?? banners.FirstOrDefault();
        if (selectedBanner is { } selected) SelectBanner(selected);
        else bannerCard.Hide();
    }

    void SelectBanner(BannerInstance banner)
    {
        selectedBanner = banner;
        bannerCard.Setup(banner);
        foreach (var tab in bannerTabs.Where(tab => tab.Object.ActiveSelf)) tab.SetSelected(tab.BannerInstance == banner);
    }

    /// <summary>During the first hour there is nothing to choose.</summary>
    [ObserverMethod]
    void OnShowWishes(BannerInstance wishes)
    {
        if (tabs.ActiveSelf) SelectBanner(wishes);
    }

    void RefreshBanners()
    {
        if (summonContent.Active) SetupBanners();
    }

    [ObserverMethod] void OnNewBannerRewardByDate(BannerInstance banner) => RefreshBanners();
    [ObserverMethod] void OnBannerFinished(BannerInstance banner) => RefreshBanners();
    /// <summary>After the guided wish the way out is free.</summary>
    [ObserverMethod] void OnFreeGachaRoll(List<Reward> rewards, BannerInstance banner) => closeButton.SetActive(true);

    // ---- the ceremony has the room to itself

    [ObserverMethod] void OnPullSequenceStarted() => ShowControls(false, PullUiFadeDuration);
    [ObserverMethod] void OnPullSequenceEnded() => ShowControls(true);

    void ShowControls(bool areShown, float seconds = 0)
    {
        counters ??= FlyingTargets.Instance.Object.GetOrAdd<OpacityGroup>();
        foreach (var group in pullHidden.Append(counters)) Fade(group, areShown, seconds);
    }
}
