namespace NSServer;

using NSCopperKettle.Base;
using NSIAP;
using NSServer.Model;

/// <summary>
/// Every payment that the server lists as unclaimed is granted once, saved with the profile, and only then claimed: whatever breaks
/// in between is made good by the next list.
/// </summary>
public sealed partial class Server
{
    /// <summary>Between one list and the next, in seconds, as long as none arrives.</summary>
    const float FirstPause = 4, LongestPause = 60;

    readonly List<ClaimPurchaseData> offersToClaim = [];
    /// <summary>Claims whose goods are in a profile that the server has.</summary>
    readonly HashSet<ClaimPurchaseData> savedClaims = [];
    /// <summary>How often they were asked for, and the newest list that came since the login.</summary>
    int listings, lastListing;

    public void GetUnclaimedPurchase() => ListPayments(FirstPause);

    void ListPayments(float pause)
    {
        // Without the offers nothing could be granted.
        if (!SceneController.Instance.IsMain || OfferRepository.Instance.GetCount() == 0) return;
        var (current, listing) = (pass, ++listings);
        ServerController.Instance.GetFromServerDatabase(
            $"{PlayerPurchases}?id={PlayerId}", text => Guard.Run(this, "payments", () => Grant(text)), null);
        // It may have failed, or take long: then a late answer still counts.
        After(pause, () =>
        {
            if (current == pass && listing == listings && lastListing < listing) ListPayments(Math.Min(2 * pause, LongestPause));
        });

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
            foreach (var (offer, since) in onTheWay.ToArray())
                if (since <= listing) onTheWay.Remove(offer);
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
