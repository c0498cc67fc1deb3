namespace NSIAP.Save;

using NSIAP.Model;

/// <summary>What was bought, and which payments are granted though not yet claimed.</summary>
public sealed class IapHolder
{
    [Saved] int kestraGoldSpent;
    [Saved] List<string> boughtOffers = [];
    [Saved] List<string> grantedPayments = [];

    static string FirstTimeOfferId => IapSystemRepository.Instance.IapSystem.FirstTimeOfferId;

    /// <summary>In US cents.</summary>
    public int KestraGoldSpent => kestraGoldSpent;
    /// <summary>The first-time offer is a gift and doesn't count.</summary>
    public int BoughtOffersCount => boughtOffers.Count - (IsFirstTimeOfferBought ? 1 : 0);

    public void BuyOffer(Offer offer)
    {
        kestraGoldSpent += offer.Price;
        boughtOffers.Add(offer.GetID());
    }

    public void ClaimFirstTimeOffer(Offer offer) => boughtOffers.Add(offer.GetID());
    public bool IsOfferBought(string offerId) => boughtOffers.Contains(offerId);
    public int GetOfferBoughtCount(string offerId) => boughtOffers.Count(id => id == offerId);
    public bool IsFirstTimeOfferBought => IsOfferBought(FirstTimeOfferId);
    public bool IsFirstTimeOfferReady => !IsFirstTimeOfferBought
        && OfferRepository.Instance.GetByID(FirstTimeOfferId) is { } offer && kestraGoldSpent >= offer.Price;

    public bool IsGranted(string paymentId) => grantedPayments.Contains(paymentId);
    public void RememberGranted(string paymentId) => grantedPayments.AddUnique(paymentId);
    /// <summary>What the server no longer lists as open needs no memory.</summary>
    public void ForgetGranted(IEnumerable<string> stillOpen) => grantedPayments = [.. grantedPayments.Intersect(stillOpen)];
}
