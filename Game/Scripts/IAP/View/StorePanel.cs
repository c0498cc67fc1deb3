namespace NSIAP.View;

using System.Numerics;
using System.Threading.Tasks;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSIAP.Model;
using NSIAP.Save;
using NSShardsExchange;
using NSShardsExchange.View;

/// <summary>The store: a list of pages, and the one that is open. Pages without offers are not listed.</summary>
public sealed class StorePanel : PanelView
{
    const string ActiveTabName = "Active";
    const float TurnSeconds = 0.7f;

    [Authored] SceneObject leftButtons, prerequisiteOfferButton, firstTimeOfferButton, timeLimitedOfferButton, subscriptionButton, shardDustExchangeButton;
    [Authored] Button dailyButton;
    [Authored] SceneObject weeklyButton, monthlyButton;
    [Authored] CollectionOffersButton collectionOffersButton;
    [Authored] CollectionOffersWindow dailyCollectionOffersWindow, weeklyCollectionOffersWindow, monthlyCollectionOffersWindow;
    [Authored] SubscriptionWindow subscriptionWindow;
    [Authored] FirstTimeOfferWindow firstTimeOfferWindow;
    [Authored] PrerequisiteOffersWindow prerequisiteOffersWindow;
    [Authored] TimeLimitedOffersWindow timeLimitedOffersWindow;
    [Authored] NewCollectionOffersWindow newCollectionOffersWindow;
    [Authored] ShardDustOffersWindow shardDustOffersWindow;
    List<CollectionOffersButton>? collectionButtons;
    (SceneObject Tab, UIView View)? page;
    int told;

    static IAPController Store => IAPController.Instance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Store.Attach(this);
    }

    // ---- people and the places behind them are large: drawn ahead, their page opens at once

    protected override void WhenStarted() => After(2, () => DrawAhead(Store.CollectionOffersHolder.DailyOffers));

    static void DrawAhead(params CollectionOffersInstance[] periods)
    {
        var pictures = new List<(Sprite Place, Vector2 Size)>();
        foreach (var offers in periods.Select(period => period.CurrentOffers))
            for (var i = 0; i < offers.Count; i++)
            {
                if (offers[i] is not { } offer || IapSystemRepository.Instance.IapSystem.GetPeriodicOffer(offer.GetID()) is not { } row) continue;
                if (Sprites.Find(row.backgroundImage) is { } place) pictures.Add((place, i == 0 || offers.Count == 2 ? new(832, 468) : new(640, 360)));
                if (row.girlImage.Length > 0) CharacterPrefabHolder.Expect(row.girlImage);
            }
        Task.Run(() => pictures.ForEach(picture => picture.Place.Prepare(picture.Size)));
    }

    // ---- open and close

    void OpenStorePanel()
    {
        Open();
        Store.OpenStorePanel();
        if (collectionButtons == null)
        {
            SetupCollectionOffers();
            DrawAhead(Store.CollectionOffersHolder.WeeklyOffers, Store.CollectionOffersHolder.MonthlyOffers);
            var fairs = CollectionOffersRepository.Instance.GetAll(fair => fair.Active).SelectMany(fair => fair.Offers);
            CharacterPrefabHolder.Expect([.. fairs.Select(offer => offer.girlImage).Where(name => name.Length > 0).Distinct()]);
        }
        UpdateButtons();
    }

    void OnTapShop() => Store.CloseStorePanel();
    [ObserverMethod] void OnCloseStorePanel() => Close();

    // ---- the list of pages

    /// <summary>A fair has its page only while it is open.</summary>
    void SetupCollectionOffers()
    {
        collectionButtons = [];
        Fill(collectionOffersButton, collectionButtons, CollectionOffersRepository.Instance.GetAll(), (button, row) => button.Setup(row));
        foreach (var button in Enumerable.Reverse(collectionButtons)) button.Object.SiblingIndex = collectionOffersButton.Object.SiblingIndex + 1;
        Ask(dailyButton.Object, () => Sign.Red(!Store.CollectionOffersHolder.DailyOffers.Seen));
        Ask(weeklyButton, () => Sign.Red(!Store.CollectionOffersHolder.WeeklyOffers.Seen));
        Ask(monthlyButton, () => Sign.Red(!Store.CollectionOffersHolder.MonthlyOffers.Seen));
        Ask(firstTimeOfferButton, () => Sign.Red(Store.IapHolder.IsFirstTimeOfferReady));
        Ask(shardDustExchangeButton, () => Sign.Red(!ShardsExchangeController.Instance.ShardDustOffersHolder.Seen));
    }

    static void Ask(SceneObject button, Func<Sign?> condition) => button.Find("dot")!.Require<Dot>().Ask(condition);

    void UpdateButtons()
    {
        told = Notifier.Told;
        prerequisiteOfferButton.SetActive(Store.PrerequisiteOfferHolder.PrerequisiteOfferInstances.Count > 0);
        timeLimitedOfferButton.SetActive(Store.TimeLimitedOfferHolder.TimeLimitedOfferInstances.Count > 0);
        firstTimeOfferButton.SetActive(!Store.IapHolder.IsFirstTimeOfferBought);
        foreach (var button in collectionButtons ?? []) button.Refresh();
        if (page is not { Tab.ActiveSelf: false } last) return;
        // The last offer of a page is bought or over, and its card gone.
        if (last.View != firstTimeOfferWindow) OpenFirstPage();
        // What the gift brought is told first, and nobody's next press meets another offer.
        else After(TurnSeconds, () =>
        {
            if (IsOpen && page == last) OpenFirstPage();
        });
    }

    protected override void EachFrame()
    {
        if (IsOpen && told != Notifier.Told) UpdateButtons();
    }

    void OpenFirstPage() => leftButtons.Children.First(tab => tab.ActiveSelf).Require<Button>().Click();

    // ---- pages

    void HideObjects()
    {
        Store.StorePanelHideObjects();
        if (page is not var (tab, view)) return;
        SetOpen(tab, false);
        view.Hide();
        page = null;
    }

    void ShowPage(SceneObject tab, UIView view, Action show)
    {
        HideObjects();
        page = (tab, view);
        SetOpen(tab, true);
        show();
    }

    static void SetOpen(SceneObject tab, bool isOpen)
    {
        tab.Find(ActiveTabName)!.SetActive(isOpen);
        tab.Find("caption")!.Require<Label>().Color = Theme.Current.Colour(isOpen ? "ink" : "ink-soft");
    }

    void ShowPage(SceneObject tab, UIView view) => ShowPage(tab, view, view.Show);

    void OnTapDailyCollectionOffers() => ShowPage(dailyButton.Object, dailyCollectionOffersWindow);
    void OnTapWeeklyCollectionOffers() => ShowPage(weeklyButton, weeklyCollectionOffersWindow);
    void OnTapMonthlyCollectionOffers() => ShowPage(monthlyButton, monthlyCollectionOffersWindow);
    void OnTapSubscription() => ShowPage(subscriptionButton, subscriptionWindow);
    void OnTapFirstTimeOffer() => ShowPage(firstTimeOfferButton, firstTimeOfferWindow);
    void OnTapPrerequisiteOffers() => Store.OpenPrerequisiteOffersWindow();
    void OnTapTimeLimitedOffers() => Store.OpenTimeLimitedOffersWindow();
    void OnTapShardDustOffers() => Store.OpenShardDustOffersWindow();

    [ObserverMethod]
    void OnOpenCollectionsOffersWindow()
    {
        OpenStorePanel();
        OpenFirstPage();
    }

    [ObserverMethod]
    void OnOpenCollectionOffersWindow(CollectionOffers collection)
    {
        OpenStorePanel();
        if (collectionButtons!.Find(button => button.Collection == collection) is { } tab)
            ShowPage(tab.Object, newCollectionOffersWindow, () => newCollectionOffersWindow.Setup(collection));
    }

    [ObserverMethod]
    void OnOpenSubscriptionWindow()
    {
        OpenStorePanel();
        OnTapSubscription();
    }

    [ObserverMethod]
    void OnOpenFirstTimeOffersWindow()
    {
        OpenStorePanel();
        if (firstTimeOfferButton.ActiveSelf) OnTapFirstTimeOffer();
        else OpenFirstPage();
    }

    [ObserverMethod]
    void OnOpenPrerequisiteOffersWindow()
    {
        OpenStorePanel();
        if (prerequisiteOfferButton.ActiveSelf) ShowPage(prerequisiteOfferButton, prerequisiteOffersWindow);
        else OpenFirstPage();
    }

    [ObserverMethod]
    void OnOpenTimeLimitedOffersWindow()
    {
        OpenStorePanel();
        if (timeLimitedOfferButton.ActiveSelf) ShowPage(timeLimitedOfferButton, timeLimitedOffersWindow);
        else OpenFirstPage();
    }

    [ObserverMethod]
    void OnOpenShardDustOffersWindow()
    {
        OpenStorePanel();
        ShowPage(shardDustExchangeButton, shardDustOffersWindow);
    }
}
