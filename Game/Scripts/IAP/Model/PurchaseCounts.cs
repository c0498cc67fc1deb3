namespace NSIAP.Model;

using NSCopperKettle.Model;

/// <summary>How often the offers of an event were bought; its row says how often each can be.</summary>
static class PurchaseCounts
{
    public static int CountOf(this List<KeyIntPair> bought, string offerId) => bought.Find(offer => offer.GetID() == offerId)?.Value ?? 0;

    public static bool IsLimitReached(this List<KeyIntPair> bought, KeyIntPair[] limits, string offerId) =>
        bought.CountOf(offerId) is > 0 and var count && count >= limits.First(limit => limit.GetID() == offerId).Value;

    /// <summary>Offers of others don't count.</summary>
    public static void Add(this List<KeyIntPair> bought, KeyIntPair[] limits, Offer offer)
    {
        if (!Array.Exists(limits, limit => limit.GetID() == offer.GetID())) return;
        if (bought.Find(known => known.GetID() == offer.GetID()) is { } known) known.Value++;
        else bought.Add(new KeyIntPair(offer.GetID(), 1));
    }
}
