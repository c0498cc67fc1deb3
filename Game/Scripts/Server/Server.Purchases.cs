namespace NSServer;

using System.Globalization;
using NSCopperKettle.Base;
using NSIAP;
using NSIAP.Model;
using NSServer.Model;
using NSVantora;
using NSVantora.Model;

/// <summary>
/// Offers are paid with the platform's coins. Every payment that the server lists as unclaimed is granted once, saved with the
/// profile, and only then claimed: whatever breaks in between is made good at the next start.
/// </summary>
public sealed partial class Server
{
    readonly List<ClaimPurchaseData> offersToClaim = [];
    /// <summary>Claims whose goods are in a profile that the server has.</summary>
    readonly HashSet<ClaimPurchaseData> savedClaims = [];
    int listings, lastListing;
    /// <summary>The one purchase that may be under way.</summary>
    Offer? vantoraOffer;

    public void StartBuyOffer(Offer offer, Topic? about = null)
    {
        if (vantoraOffer is not null) return;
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
        Driver.ShowDialog(new VantoraDialogRequest(
            "VantoraConfirmPurchase", [Number(known.Coins), Number(offer.VcoinPrice)], "VantoraPurchase", () => ExchangeVCoin(offer),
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
        var sent = ServerController.Instance.PostToServerDatabase(
            VantoraPurchaseUrl, Json.Write(request), text => _ = Guarded(() => OnVantoraPurchaseResponse(text)), OnVantoraPurchaseError);
        if (!sent) FailVantoraPurchase();
    }

    async System.Threading.Tasks.Task OnVantoraPurchaseResponse(string text)
    {
        var offer = vantoraOffer;
        switch (ParseVantoraResponse<VantoraPurchaseResponse>(text)?.status)
        {
            case VantoraPurchaseResponse.StatusOk:
                // Until it is here the store still offers it: nobody pays twice for what there is once.
                GetUnclaimedPurchase(() => vantoraOffer = null);
                _ = Driver.RefreshUserAsync();
                break;
            case VantoraPurchaseResponse.StatusInsufficientVCoin:
                var user = await Driver.RefreshUserAsync();
                vantoraOffer = null;
                if (offer is not null) ShowTooFewCoins(user?.Coins ?? 0, offer);
                break;
            default:
                Log.Error("[Vantora] Unexpected purchase response: " + text);
                FailVantoraPurchase();
                break;
        }
    }

    void OnVantoraPurchaseError(string error)
    {
        Log.Error("[Vantora] Purchase request failed: " + error);
        // The payment may have gone through all the same.
        GetUnclaimedPurchase();
        FailVantoraPurchase();
    }

    public void GetUnclaimedPurchase() => GetUnclaimedPurchase(() => { });

    void GetUnclaimedPurchase(Action whenDone)
    {
        // Without the offers nothing could be granted.
        if (!SceneController.Instance.IsMain || OfferRepository.Instance.GetCount() == 0)
        {
            whenDone();
            return;
        }
        var (current, listing) = (pass, ++listings);
        ServerController.Instance.GetFromServerDatabase($"{PlayerPurchases}?id={PlayerId}", text =>
        {
            Guard.Run(this, "payments", () => Grant(text));
            whenDone();
        }, _ => whenDone());

        void Grant(string text)
        {
            // An older list that comes late still has payments that were claimed meanwhile.
            if (current != pass || !SceneController.Instance.IsMain || listing < lastListing) return;
            if (ParseVantoraResponse<PaymentObjects>(text)?.paymentsString.Where(p => !p.claimed).ToArray() is not { } open) return;
            lastListing = listing;
            // Another list on its way may be older than a claim that this one knows of.
            if (listing == listings) IAPController.Instance.IapHolder.ForgetGranted(open.Select(p => p._id));
            // All are granted before the first is saved: whichever save arrives first holds them all.
            for (var granted = open.Count(payment => FinishPurchase(payment.shopItemId, payment._id)); granted > 0; granted--) SavePlayerProfile();
        }
    }

    /// <summary>True when the profile has to be saved before the payment can be claimed.</summary>
    bool FinishPurchase(string offerId, string paymentId)
    {
        var claim = new ClaimPurchaseData { playerId = PlayerId, paymentId = paymentId };
        var holder = IAPController.Instance.IapHolder;
        if (!holder.IsGranted(paymentId))
        {
            if (OfferRepository.Instance.GetByID(offerId) is not { } offer || !offer.Rewards.TrueForAll(reward => reward.CanClaim))
            {
                Log.Warning($"Payment {paymentId} for {offerId} waits: what it brings isn't there now.");
                return false;
            }
            if (!Guard.Run(this, $"payment {paymentId}", () => IAPController.Instance.BuyOffer(offer))) return false;
            holder.RememberGranted(paymentId);
        }
        if (offersToClaim.Exists(c => c.paymentId == paymentId)) return false;
        offersToClaim.Add(claim);
        ProfileController.Instance.Attach(this);
        return true;
    }

    [ObserverMethod]
    void OnSaveProfile()
    {
        foreach (var claim in offersToClaim.Where(savedClaims.Contains).ToArray())
        {
            offersToClaim.Remove(claim);
            ServerController.Instance.PostToServerDatabase(
                PlayerPurchases, Json.Write(claim), _ => Log.Info("Claimed Offer"), error => Log.Warning($"Fail to claim offer\n{error}"));
        }
        savedClaims.Clear();
        if (offersToClaim.Count == 0) ProfileController.Instance.Detach(this);
    }
}
