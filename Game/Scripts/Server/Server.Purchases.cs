namespace NSServer;

using System.Collections;
using System.Globalization;
using NSIAP;
using NSIAP.Model;
using NSServer.Model;
using NSVantora.Model;

/// <summary>
/// Offers are paid with the platform's coins, one at a time. What may be paid for isn't sold again before a list of payments tells.
/// </summary>
public sealed partial class Server
{
    /// <summary>How long a question waits for the first list of payments, in seconds.</summary>
    const float Patience = 10;

    /// <summary>The one purchase that may be under way.</summary>
    Offer? vantoraOffer;
    /// <summary>Offers that may be paid for, each with the first list that knows it.</summary>
    readonly Dictionary<string, int> onTheWay = [];

    public bool IsOnItsWay(Offer offer) => onTheWay.ContainsKey(offer.GetID());

    public void StartBuyOffer(Offer offer, Topic? about = null)
    {
        if (vantoraOffer is not null || IsOnItsWay(offer)) return;
        vantoraOffer = offer;
        _ = Guarded(() => CheckVantoraPurchase(offer, about));
    }

    /// <summary>An error on the way must not leave the store dead.</summary>
    async System.Threading.Tasks.Task Guarded(Func<System.Threading.Tasks.Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception error)
        {
            Log.Exception("[Vantora] Purchase", error);
            FailVantoraPurchase();
        }
    }

    async System.Threading.Tasks.Task CheckVantoraPurchase(Offer offer, Topic? about)
    {
        var bought = TimesBought(offer);
        var user = await Driver.RefreshUserAsync();
        if (user is not { } known)
        {
            FailVantoraPurchase();
            return;
        }
        if (known.Guest)
        {
            vantoraOffer = null;
            Driver.ShowDialog(new VantoraDialogRequest("VantoraGuestPurchase", null, "VantoraBindAccount", BindVantoraAccount, "Cancel", null));
            return;
        }
        if (known.Coins < offer.VcoinPrice)
        {
            vantoraOffer = null;
            ShowTooFewCoins(known.Coins, offer);
            return;
        }
        Run(Ask(offer, bought, known.Coins, about));
    }

    static int TimesBought(Offer offer) => IAPController.Instance.IapHolder.GetOfferBoughtCount(offer.GetID());

    /// <summary>
    /// An earlier game may have paid for it and have ended: the first list of payments comes before the first question, and in place of it
    /// where it brings what was asked for.
    /// </summary>
    IEnumerator Ask(Offer offer, int bought, int coins, Topic? about)
    {
        if (lastListing == 0) GetUnclaimedPurchase();
        for (var end = FrameTime.Now + Patience; lastListing == 0 && FrameTime.Now < end;) yield return null;
        if (vantoraOffer != offer) yield break;
        if (lastListing == 0) FailVantoraPurchase();
        else if (TimesBought(offer) > bought) vantoraOffer = null;
        else
            Driver.ShowDialog(new VantoraDialogRequest(
                "VantoraConfirmPurchase", [Number(coins), Number(offer.VcoinPrice)], "VantoraPurchase", () => ExchangeVCoin(offer),
                "Cancel", () => vantoraOffer = null)
            {
                Topic = about,
            });
    }

    static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    static void ShowTooFewCoins(int coins, Offer offer) => Driver.ShowDialog(new VantoraDialogRequest(
        "VantoraInsufficientVCoin", [Number(coins), Number(offer.VcoinPrice)], "VantoraTopUp", () => _ = Driver.OpenTopUpAsync(), "Cancel", null));

    void FailVantoraPurchase()
    {
        vantoraOffer = null;
        Driver.ShowDialog(new VantoraDialogRequest("VantoraPurchaseFailed", null, "OK", null, null, null));
    }

    void ExchangeVCoin(Offer offer)
    {
        if (Driver.GetExchangeToken() is not { Length: > 0 } exchangeToken)
        {
            FailVantoraPurchase();
            return;
        }
        var request = new VantoraPurchaseRequest { playerId = PlayerId, offerId = offer.GetID(), exchangeToken = exchangeToken };
        onTheWay[offer.GetID()] = int.MaxValue;
        var isSent = ServerController.Instance.PostToServerDatabase(
            VantoraPurchaseUrl, Json.Write(request), text => _ = Guarded(() => OnVantoraPurchaseResponse(offer, text)),
            error => OnVantoraPurchaseError(offer, error));
        if (isSent) return;
        onTheWay.Remove(offer.GetID());
        FailVantoraPurchase();
    }

    async System.Threading.Tasks.Task OnVantoraPurchaseResponse(Offer offer, string text)
    {
        switch (ParseVantoraResponse<VantoraPurchaseResponse>(text)?.status)
        {
            case VantoraPurchaseResponse.StatusOk:
                vantoraOffer = null;
                AwaitPurchase(offer);
                break;
            case VantoraPurchaseResponse.StatusInsufficientVCoin:
                onTheWay.Remove(offer.GetID());
                var user = await Driver.RefreshUserAsync();
                vantoraOffer = null;
                ShowTooFewCoins(user?.Coins ?? 0, offer);
                break;
            default:
                FailPurchase(offer, "Unexpected purchase response: " + text);
                break;
        }
    }

    /// <summary>The payment may have gone through all the same.</summary>
    void OnVantoraPurchaseError(Offer offer, string error) => FailPurchase(offer, "Purchase request failed: " + error);

    void FailPurchase(Offer offer, string why)
    {
        Log.Error("[Vantora] " + why);
        AwaitPurchase(offer);
        FailVantoraPurchase();
    }

    /// <summary>A list that was asked for earlier may not know of it yet.</summary>
    void AwaitPurchase(Offer offer)
    {
        onTheWay[offer.GetID()] = listings + 1;
        GetUnclaimedPurchase();
        _ = Driver.RefreshUserAsync();
    }
}
