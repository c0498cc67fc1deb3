namespace NSIAP;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSIAP.Model;
using NSIAP.Save;
using NSReward.Model;
using NSServer;
using NSTutorial;

/// <summary>Every purchase goes through here, and every page of the store is opened from here.</summary>
public sealed class IAPController : MonoController<IAPController>
{
    /// <summary>Whoever opened the store wants to go on where it was.</summary>
    bool returnToCallerOnStoreClose;

    static ProfileData Data => Profile.Instance.ProfileData!;

    public IapHolder IapHolder => Data.IapHolder;
    public SubscriptionOfferHolder SubscriptionOfferHolder => Data.SubscriptionOfferHolder;
    public PrerequisiteOfferHolder PrerequisiteOfferHolder => Data.PrerequisiteOfferHolder;
    public MonthlyOfferHolder MonthlyOfferHolder => Data.MonthlyOfferHolder;
    public TimeLimitedOfferHolder TimeLimitedOfferHolder => Data.TimeLimitedOfferHolder;
    public CollectionOffersHolder CollectionOffersHolder => Data.CollectionOffersHolder;

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnInitializeControllers()
    {
        TimeLimitedOfferHolder.Reinstance();
        SubscriptionOfferHolder.Reinstance();
        PrerequisiteOfferHolder.Reinstance();
        MonthlyOfferHolder.Reinstance();
        CollectionOffersHolder.Reinstance();
    }

    [ObserverMethod] void OnGameStarted() => TutorialController.Instance.OnceFinished(CheckUnclaimedPurchase);

    [ObserverMethod] void OnShowMainScreen() => returnToCallerOnStoreClose = false;

    // ---- buying

    /// <summary>What costs nothing is granted at once; all else goes through the platform.</summary>
    public void StartBuyOffer(Offer offer, Topic? about = null)
    {
        if (offer.Price == 0) BuyOffer(offer);
        else Server.Instance.StartBuyOffer(offer, about);
    }

    /// <summary>Makes good what was paid for but never arrived.</summary>
    public void CheckUnclaimedPurchase() => Server.Instance.GetUnclaimedPurchase();

    /// <summary>
    /// Grants what was paid for; the caller saves. Once the first reward is given nothing may stop the rest, or the same payment
    /// would be granted again.
    /// </summary>
    public void BuyOffer(Offer offer)
    {
        SoundController.Instance.PlaySound(offer.Price switch { < 200 => "ChestWood", < 1000 => "ChestSilver", _ => "ChestGold" });
        offer.ClaimRewards();
        IapHolder.BuyOffer(offer);
        Guard.Run(this, "bought offer", () => PrerequisiteOfferHolder.BuyOffer(offer));
        Guard.Run(this, "bought offer", () => MonthlyOfferHolder.BuyOffer(offer));
        Guard.Run(this, "bought offer", () => TimeLimitedOfferHolder.BuyOffer(offer));
        Guard.Run(this, "bought offer", () => NotifyBuyOffer(offer));
    }

    public void NotifyBuyOffer(Offer offer) => NotifyAll("OnBuyOffer", offer);

    /// <summary>A gift for whoever has spent its price.</summary>
    public void GetFirstTimeOffer()
    {
        if (!IapHolder.IsFirstTimeOfferReady) return;
        var offer = OfferRepository.Instance.GetByID(IapSystemRepository.Instance.IapSystem.FirstTimeOfferId)!;
        offer.ClaimRewards();
        IapHolder.ClaimFirstTimeOffer(offer);
        NotifyBuyOffer(offer);
    }

    // ---- the store's pages, closed until the tutorial is over

    void Open(string page, params object?[] values)
    {
        if (TutorialController.Instance.TutorialHolder.IsFinished) NotifyAll(page, values);
        else OpenSoon.Say();
    }

    void OpenAndReturn(string page, bool returnToCaller)
    {
        if (TutorialController.Instance.TutorialHolder.IsFinished) returnToCallerOnStoreClose |= returnToCaller;
        Open(page);
    }

    public void OpenCrystalOfferWindow(bool returnToCallerOnClose) => OpenAndReturn("OnOpenCrystalOfferWindow", returnToCallerOnClose);
    public void OpenSubscriptionWindow(bool returnToCallerOnClose) => OpenAndReturn("OnOpenSubscriptionWindow", returnToCallerOnClose);
    public void OpenFirstTimeOffersWindow() => Open("OnOpenFirstTimeOffersWindow");
    public void OpenCollectionsOffersWindow() => Open("OnOpenCollectionsOffersWindow");
    public void OpenCollectionOffersWindow(CollectionOffers collectionOffers) => Open("OnOpenCollectionOffersWindow", collectionOffers);
    public void OpenMonthlyOffersWindow() => Open("OnOpenMonthlyOffersWindow");
    public void OpenShardDustOffersWindow() => Open("OnOpenShardDustOffersWindow");

    public void OpenPrerequisiteOffersWindow()
    {
        if (TutorialController.Instance.TutorialHolder.IsFinished) PrerequisiteOfferHolder.SeeOffers();
        Open("OnOpenPrerequisiteOffersWindow");
    }

    public void OpenTimeLimitedOffersWindow()
    {
        if (TutorialController.Instance.TutorialHolder.IsFinished) TimeLimitedOfferHolder.SeeOffers();
        Open("OnOpenTimeLimitedOffersWindow");
    }

    public void OpenStorePanel() => NotifyAll("OnOpenStorePanel");
    public void StorePanelHideObjects() => NotifyAll("OnStorePanelHideObjects");

    public void CloseStorePanel()
    {
        if (returnToCallerOnStoreClose)
        {
            returnToCallerOnStoreClose = false;
            NotifyAll("OnCloseStorePanel");
        }
        else UIController.Instance.ShowMainScreen();
    }

    // ---- what the kinds of offers report

    public void StartPrerequisiteOffer(PrerequisiteOfferInstance instance)
    {
        PrerequisiteOfferHolder.Add(instance);
        instance.Reinstance();
        NotifyAll("OnStartPrerequisiteOffer", instance);
    }

    public void PrerequisiteOfferEnds(PrerequisiteOfferInstance instance)
    {
        PrerequisiteOfferHolder.End(instance);
        NotifyAll("OnPrerequisiteOfferEnds", instance);
    }

    public void MonthlyOfferBought(MonthlyOfferInstance instance) => NotifyAll("OnMonthlyOfferBought", instance);

    public void MonthlyOfferEnds(MonthlyOfferInstance instance)
    {
        MonthlyOfferHolder.End(instance);
        NotifyAll("OnMonthlyOfferEnds", instance);
    }

    public void TimeLimitedOfferStarts(TimeLimitedOfferInstance instance)
    {
        TimeLimitedOfferHolder.TimeLimitedOfferStarts(instance);
        NotifyAll("OnTimeLimitedOfferStarts", instance);
    }

    public void TimeLimitedOfferEnds(TimeLimitedOfferInstance instance)
    {
        TimeLimitedOfferHolder.TimeLimitedOfferEnds(instance);
        NotifyAll("OnTimeLimitedOfferEnds", instance);
    }

    public void DailyOffersRestart() => Restart("OnDailyOffersRestart");
    public void WeeklyOffersRestart() => Restart("OnWeeklyOffersRestart");
    public void MonthlyOffersRestart() => Restart("OnMonthlyOffersRestart");
    public void CollectionOffersSeen() => NotifyAll("OnCollectionOffersSeen");

    void Restart(string period)
    {
        NotifyAll(period);
        CollectionOffersSeen();
    }

    // ---- patrons get more crystals

    public void SubscriptionStart()
    {
        var modifier = IapSystemRepository.Instance.IapSystem.SubscriptionCrystalsModifier;
        ChangeCrystalOffers(crystals =>
        {
            crystals.ResetCurrency();
            crystals.SetCurrency(Crystal.ValueOf((long)MathF.Round(modifier * crystals.GetRewardAmount(), MidpointRounding.ToEven)));
        });
        NotifyAll("OnSubscriptionStart");
    }

    public void SubscriptionCompleted()
    {
        ChangeCrystalOffers(crystals => crystals.ResetCurrency());
        NotifyAll("OnSubscriptionCompleted");
    }

    static void ChangeCrystalOffers(Action<CurrencyReward> change) => Guard.Run("Store", "patron's bonus", () =>
    {
        foreach (var id in IapSystemRepository.Instance.IapSystem.SubscriptionCrystalsModifierOffers)
            change(OfferRepository.Instance.GetByID(id)?.Rewards.FirstOrDefault() as CurrencyReward
                ?? throw new InvalidOperationException($"Offer '{id}' gives no crystals that a patron could get more of."));
    });
}
