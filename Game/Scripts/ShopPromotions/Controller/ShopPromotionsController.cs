namespace NSShopPromotions;

using NSChainOffer;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSDaily;
using NSDailyLogin;
using NSIAP;
using NSShopPromotions.Model;
using NSShopPromotions.Save;
using NSTutorial;

/// <summary>Shows what is new in the store: after the news and gifts of a start, and at each new day.</summary>
public sealed class ShopPromotionsController : MonoController<ShopPromotionsController>
{
    [Authored] float popupDelaySeconds = 0.5f;
    bool awaitingStartupSequenceNotify, startupPopupStepReached;

    public ShopPromotionsHolder ShopPromotionsHolder => Profile.Instance.ProfileData!.ShopPromotionsHolder;

    protected override void WhenCreated()
    {
        DailyController.Instance.Attach(this);
        DailyLoginRewardsController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnStartupDailyLoginFinished()
    {
        DailyLoginRewardsController.Instance.Detach(this);
        startupPopupStepReached = true;
        ShowPromotionsAfterDelay();
    }

    [ObserverMethod]
    void OnNewDayStarted()
    {
        if (!TutorialController.Instance.TutorialHolder.IsFinished) return;
        ShopPromotionsHolder.OnNewDayStarted();
        ChainOfferController.Instance.ChainOfferHolder.ClearExcludedForDay();
        // The gift of the new day comes first. Whoever is just being told everything doesn't hear it twice.
        if (startupPopupStepReached && !awaitingStartupSequenceNotify) After(popupDelaySeconds * 2, () => PopupController.Instance.WhenFree(this, ShowPromotions));
    }

    public void ShowPromotions() => NotifyAll("OnShowPromotions", ShopPromotionsHolder.GetAllActiveShopPromotions());

    public void ShowPromotionsAfterDelay()
    {
        awaitingStartupSequenceNotify = true;
        After(popupDelaySeconds, () => PopupController.Instance.WhenFree(this, ShowPromotions));
    }

    public void PromotionsFinished()
    {
        if (!awaitingStartupSequenceNotify) return;
        awaitingStartupSequenceNotify = false;
        NotifyAll("OnStartupPromotionsFinished");
    }

    public static bool HasPage(string shopCategory) => PageOf(shopCategory) != null;

    /// <summary>Tables name a page; they can't call anything else.</summary>
    static Action? PageOf(string shopCategory) => shopCategory switch
    {
        nameof(IAPController.OpenFirstTimeOffersWindow) => IAPController.Instance.OpenFirstTimeOffersWindow,
        nameof(IAPController.OpenCollectionsOffersWindow) => IAPController.Instance.OpenCollectionsOffersWindow,
        nameof(IAPController.OpenMonthlyOffersWindow) => IAPController.Instance.OpenMonthlyOffersWindow,
        nameof(IAPController.OpenPrerequisiteOffersWindow) => IAPController.Instance.OpenPrerequisiteOffersWindow,
        nameof(IAPController.OpenTimeLimitedOffersWindow) => IAPController.Instance.OpenTimeLimitedOffersWindow,
        nameof(IAPController.OpenShardDustOffersWindow) => IAPController.Instance.OpenShardDustOffersWindow,
        nameof(IAPController.OpenStorePanel) => IAPController.Instance.OpenCollectionsOffersWindow,
        _ => null,
    };

    public void OpenShopPromotion(ShopPromotionsModel promotion)
    {
        if (promotion.ShopCategory.Length == 0) return;
        if ((FairOf(promotion) ?? PageOf(promotion.ShopCategory)) is { } open) After(0, open);
        else Log.Error($"[ShopPromotions] '{promotion.GetID()}' leads to '{promotion.ShopCategory}', which is no page of the store.");
    }

    /// <summary>Each fair has a page of its own, which no table can name: what is promoted there opens it in place of the first page.</summary>
    static Action? FairOf(ShopPromotionsModel promotion) => promotion.ShopCategory == nameof(IAPController.OpenCollectionsOffersWindow)
        && CollectionOffersRepository.Instance.GetFirst(fair => fair.Active && fair.Offers.Exists(offer => promotion.OfferIds.Contains(offer.GetID()))) is { } fair
            ? () => IAPController.Instance.OpenCollectionOffersWindow(fair) : null;
}
