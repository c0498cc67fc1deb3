namespace NSIAP.Save;

using NSIAP.Model;

/// <summary>What was bought, and which payments are granted though not yet claimed.</summary>
public sealed class IapHolder
{
    [Saved] int kestraGoldSpent;
    [Saved] List<string> boughtOffers = [];
    [Saved] List<string> grantedPayments = [];

    public int KestraGoldSpent => kestraGoldSpent;
    public int BoughtOffersCount => boughtOffers.Count;

    public void Record(Offer offer)
    {
        kestraGoldSpent += offer.price;
        boughtOffers.Add(offer.GetID());
    }

    public bool IsGranted(string paymentId) => grantedPayments.Contains(paymentId);
    public void RememberGranted(string paymentId) => grantedPayments.AddUnique(paymentId);
    /// <summary>What the server no longer lists as open needs no memory.</summary>
    public void ForgetGranted(IEnumerable<string> stillOpen) => grantedPayments = [.. grantedPayments.Intersect(stillOpen)];
}
