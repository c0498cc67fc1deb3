namespace NSShopPromotions.View;

using NSChainOffer;
using NSChainOffer.Model;
using NSCopperKettle.Base;
using NSDaily;
using NSLocalization.View;
using NSServer;
using NSShopPromotions.Model;

/// <summary>
/// What the store has to tell, one after another: first the chains, then the promotions. Whoever goes to have a look sees the
/// rest after coming back.
/// </summary>
public sealed class ShopPromotionsPanel : UIView
{
    [Authored] SceneObject content;
    [Authored] RawImage rawImage;
    [Authored] Toggle checkMark;
    [Authored] LocalizedLabelView localizedLabel;
    readonly List<LocalizedLabelView> localizedLabels = [];
    /// <summary>None while nothing is being shown.</summary>
    Queue<ShopPromotionsModel>? shopPromotions;
    Queue<ChainOfferModel> pendingChainOffers = [];
    readonly HashSet<object> told = [];
    ShopPromotionsModel? activeShopPromotion;
    bool showingChainOffer;

    static ShopPromotionsController Promotions => ShopPromotionsController.Instance;

    protected override void WhenCreated()
    {
        Promotions.Attach(this);
        DailyController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        ServerController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnShowPromotions(List<ShopPromotionsModel> promotions)
    {
        if (shopPromotions != null) return;
        (shopPromotions, pendingChainOffers) = ([], []);
        told.Clear();
        Add(promotions);
        ShowNext();
    }

    void Add(List<ShopPromotionsModel> promotions)
    {
        foreach (var chain in ChainOfferController.Instance.GetChainOffersToPopUp().Where(told.Add)) pendingChainOffers.Enqueue(chain);
        foreach (var promotion in promotions.Where(told.Add)) shopPromotions!.Enqueue(promotion);
    }

    void ShowNext()
    {
        if (shopPromotions == null || showingChainOffer || activeShopPromotion != null) return;
        if (pendingChainOffers.TryDequeue(out var chain))
        {
            showingChainOffer = true;
            ChainOfferController.Instance.ShowChainOffer(chain, OnChainOfferClosed);
        }
        else if (shopPromotions.TryDequeue(out var promotion)) OpenShopPromotion(promotion);
        else
        {
            shopPromotions = null;
            Promotions.PromotionsFinished();
        }
    }

    void OnChainOfferClosed()
    {
        showingChainOffer = false;
        ShowNext();
    }

    void OpenShopPromotion(ShopPromotionsModel promotion)
    {
        activeShopPromotion = promotion;
        PopupController.Instance.ShowPopupWindow(this, () =>
        {
            content.SetActive(true);
            rawImage.Texture = null;
            rawImage.LoadTexture(promotion.ImageUrl);
            Fill(localizedLabel, localizedLabels, promotion.Localizations, (view, label) => view.Setup(label));
            ShowCheckMark();
        });
    }

    [ObserverMethod]
    void OnDownloadTexure(RawImage image)
    {
        if (image == rawImage) rawImage.SetNativeSize();
    }

    void ShowCheckMark() => checkMark.SetWithoutNotify(Promotions.ShopPromotionsHolder.IsShopPromotionExcluded(activeShopPromotion!.GetID()));

    protected override void EachFrame() => rawImage.Enabled = rawImage.Texture != null;

    ShopPromotionsModel Close()
    {
        var closed = activeShopPromotion!;
        activeShopPromotion = null;
        content.SetActive(false);
        PopupController.Instance.ClosePopupWindow(this);
        return closed;
    }

    void OnTapClose()
    {
        Close();
        ShowNext();
    }

    void OnTapPromotion() => Promotions.OpenShopPromotion(Close());

    void OnTapTogleDontShowPromotions() => Promotions.ShopPromotionsHolder.DontShowPromotion(activeShopPromotion!.GetID());

    [ObserverMethod] void OnShowMainScreen() => ShowNext();

    [ObserverMethod]
    void OnNewDayStarted()
    {
        if (activeShopPromotion != null) ShowCheckMark();
        // Whoever is still being told hears at once what begins today.
        if (shopPromotions != null) Add(Promotions.ShopPromotionsHolder.GetAllActiveShopPromotions());
    }
}
