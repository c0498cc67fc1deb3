namespace NSWheelRollEvent.Save;

using NSCopperKettle;
using NSCopperKettle.Model;
using NSWheelRollEvent.Model;

public sealed class WheelRollEventHolder
{
    [Saved] WheelRollEventInstance? wheelRollEventInstance;
    /// <summary>What each shelf of the stall offers; -1 before it was drawn.</summary>
    [Saved] List<int> shopOfferIndex = [-1, -1, -1, -1, -1, -1];
    [Saved] List<KeyLongPair>? owedScores = [];
    /// <summary>The week that began with neither anchors nor shells. With a wrong clock it may begin twice.</summary>
    [Saved] string? emptiedFor;

    public WheelRollEventInstance? WheelRollEventInstance => wheelRollEventInstance is { WheelRollEvent: not null } running && running.GetID().Length > 0 ? running : null;
    public List<int> ShopOfferIndexes => [.. shopOfferIndex];
    /// <summary>In rankings that ended and haven't paid yet.</summary>
    public List<KeyLongPair> OwedScores => owedScores ??= [];
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    /// <summary>Resumes the week that runs, starts one, or waits for the next.</summary>
    public void Reinstance()
    {
        if (WheelRollEventRepository.Instance.GetFirst() is not { } row) return;
        if (WheelRollEventInstance is { } running)
        {
            running.Reinstance();
            return;
        }
        if (row.Active)
        {
            wheelRollEventInstance = new WheelRollEventInstance(row);
            if (emptiedFor == wheelRollEventInstance.LeaderboardId) return;
            emptiedFor = wheelRollEventInstance.LeaderboardId;
            CurrenciesController.Instance.Empty(WheelRollEvent.RollCurrencyId);
            CurrenciesController.Instance.Empty(WheelRollEvent.ShopCurrencyId);
        }
        else
        {
            Timer = Timer.For(row.StartTimeSpan);
            Timer.Task!.Then(Reinstance);
        }
    }

    public int GetShopOfferIndexAt(int category) => shopOfferIndex[category];
    public void SetShopOfferIndex(int category, int offerIndex) => shopOfferIndex[category] = offerIndex;
    public void BuyOffer(WheelRollEventShopOffer offer) => WheelRollEventInstance?.AddBoughtShopOffer(offer);
    public void WheelRollEventFinish() => wheelRollEventInstance = null;
}
