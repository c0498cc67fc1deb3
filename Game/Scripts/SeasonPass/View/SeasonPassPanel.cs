namespace NSSeasonPass.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGameTask;
using NSIAP;
using NSIAP.View;
using NSSeasonPass.Save;
using NSTutorial;

/// <summary>The way through the season: what each level pays on its three tracks.</summary>
public sealed class SeasonPassPanel : PanelView
{
    const string InfoLibraryEntryId = "SeasonPass";
    const int VisibleCards = 6;

    [Authored] Label seasonName, levelText, wayText, sliderText, patronInfo, premiumInfo;
    [Authored] Image ground, slider;
    [Authored] TimerTextView seasonPassTimer;
    [Authored] Button buyLevelsButton;
    [Authored] OfferPrice buyPremiumButton;
    [Authored] SceneObject premiumTicket, patronLock, premiumLock;
    [Authored] SeasonPassLevelCard levelCard, finalSeasonPassLevelCard;
    [Authored] BuyLevelsWindow buyLevelsWindow;
    [Authored] RectTransform cards;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    readonly List<SeasonPassLevelCard> levelCards = [];

    public override bool KeepsPlayer => true;

    static SeasonPassInstance? Season => SeasonPassController.Instance.SeasonPassHolder.SeasonPassInstance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SeasonPassController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenSeasonPassPanel()
    {
        Open();
        characterPrefabHolder.Setup("Virid_UI", Look);
        Build();
    }

    void Build()
    {
        if (!IsOpen || Season is not { } season) return;
        var row = season.SeasonPass;
        ground.LoadSprite(row.backgroundImage);
        seasonName.SetLocalize(season.GetID());
        seasonPassTimer.Setup(season.Timer);
        buyPremiumButton.Setup(row.PremiumOffer);
        Fill(levelCard, levelCards, row.levels.SkipLast(1), (card, level) => card.Setup(level, season));
        finalSeasonPassLevelCard.Setup(row.levels[^1], season);
        Refresh();
        ScrollToLevel();
    }

    void Refresh()
    {
        if (!IsOpen || Season is not { } season) return;
        foreach (var card in levelCards.Where(card => card.Object.ActiveSelf).Append(finalSeasonPassLevelCard)) card.UpdateCard(season);
        buyPremiumButton.Object.SetActive(!season.Premium);
        premiumTicket.SetActive(season.Premium);
        premiumLock.SetActive(!season.Premium);
        patronLock.SetActive(!SeasonPassInstance.IsPatron);
        premiumInfo.SetLocalize(season.Premium ? "SeasonYours" : "SeasonGoldenInfo");
        patronInfo.SetLocalize(SeasonPassInstance.IsPatron ? "SeasonYours" : "SeasonPatronsInfo");
        Look();

        var levels = season.SeasonPass.levels;
        var next = season.CurrentSeasonPassLevel ?? levels[^1];
        var before = Array.IndexOf(levels, next) is > 0 and var at ? levels[at - 1].NeededToLevel : 0;
        var (gone, way) = (Math.Min(season.Tokens, next.NeededToLevel) - before, next.NeededToLevel - before);
        slider.FillAmount = (float)gone / way;
        slider.Sprite = Sprites.Find(season.Finished ? "progress-fill-done" : "progress-fill");
        sliderText.Text = $"{gone}/{way}";
        levelText.Text = $"{next.level}";
        if (season.Finished) wayText.SetLocalize("SeasonFinished");
        else wayText.SetLocalize("SeasonWay", $"{next.level}");
        buyLevelsButton.Interactable = !season.Finished;
    }

    /// <summary>She is glad when there is something to collect.</summary>
    void Look()
    {
        if (Season is { } season && characterPrefabHolder.Object.First<Figure>() is { } figure)
            figure.Face = season.GetRewardsToLevel(season.ReachedLevel).Count > 0 ? "Happy" : "Idle";
    }

    /// <summary>The last level that was reached stands first.</summary>
    void ScrollToLevel()
    {
        Layout.Run();
        var shown = levelCards.Count(card => card.Object.ActiveSelf);
        var first = Math.Clamp(Season!.ReachedLevel - 1, 0, Math.Max(0, shown - VisibleCards));
        cards.AnchoredPosition = cards.AnchoredPosition with { X = -first * levelCards[0].Object.Rect.SizeDelta.X };
    }

    [ObserverMethod] void OnSeasonPassStart(SeasonPassInstance season) => Build();
    [ObserverMethod] void OnClaimSeasonPassLevels() => Refresh();
    [ObserverMethod] void OnClaimSeasonPassToken() => Refresh();
    [ObserverMethod] void OnSubscriptionStart() => Refresh();
    [ObserverMethod] void OnSubscriptionCompleted() => Refresh();
    [ObserverMethod] void OnBuySeasonPass() => Refresh();

    [ObserverMethod]
    void OnBuySeasonPassLevels()
    {
        Refresh();
        ScrollToLevel();
    }

    [ObserverMethod]
    void OnSeasonPassFinish()
    {
        if (IsOpen) UIController.Instance.ShowMainScreen();
    }

    /// <summary>Levels may have been reached until it is opened again.</summary>
    [ObserverMethod]
    protected override void OnShowMainScreen()
    {
        buyLevelsWindow.Hide();
        base.OnShowMainScreen();
    }

    void OnTapBuyPremium() => buyPremiumButton.Ask();
    void OnTapBuyLevels() => buyLevelsWindow.Show();
    void OnTapInfo() => TutorialController.Instance.ShowLibraryEntry(InfoLibraryEntryId);

    void OnTapTasks()
    {
        UIController.Instance.ShowMainScreen();
        GameTaskController.Instance.OpenGameTaskPanel();
    }
}
