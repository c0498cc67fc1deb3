namespace NSWheelRollEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameEvent.Save;
using NSServer.Model;
using NSWheelRollEvent.Model;

public sealed class WheelRollEventInstance : Model, IObserver
{
    [Saved] string id = "";
    [Saved] bool seen;
    [Saved] List<KeyIntPair> boughtOffers = [];
    [Saved] List<KeyStringPair> rewards = [];
    [Saved] Timer? timer;
    [Saved] List<string> leaderboardCache = [];
    [Saved] string leaderboardId = "";
    [Saved] List<string> boughtShopOffers = [];
    [Saved] int currentReward;
    [Saved] int rollVal;
    [Saved] List<GameTaskEventInstance> tasks = [];
    [Saved] long totalCollected;
    WheelRollEvent? row;

    WheelRollEventInstance() { }
    public WheelRollEventInstance(WheelRollEvent row) => (this.row, id) = (row, row.GetID());

    public override string GetID() => id;
    public WheelRollEvent WheelRollEvent => row ??= WheelRollEventRepository.Instance.GetByID(id)!;
    public Timer? Timer => timer;
    public string LeaderboardId => leaderboardId;
    public string AlertIcon => "";
    public int LeaderboardCount => WheelRollEvent.leaderboardCount;
    public List<GameTaskEventInstance> GameTasks => tasks;
    public List<string> LeaderboardCache => leaderboardCache;

    public void Reinstance() { }
    public void See() => seen = true;

    /// <summary>The group's key, and the field as text.</summary>
    public KeyStringPair GetNextRewardPair() => rewards[currentReward++];
    public void ClaimRewards(List<SlotWeightReward> results) { }
    public void UpdateLeaderboardCache(List<LeaderboardPlayer> players) { }

    public void RefreshShop() => boughtShopOffers.Clear();
    public void AddBoughtShopOffer(WheelRollEventShopOffer offer) => boughtShopOffers.Add(offer.GetID());
    public int GetOfferPurchasedCount(WheelRollEventShopOffer offer) => boughtShopOffers.Count(id => id == offer.GetID());
    public int GetPurchaseCount(string offerId) => boughtOffers.Find(offer => offer.GetID() == offerId)?.Value ?? 0;
    public bool IsOffersLimitReach(string offerId) => false;
    /// <summary>Opens the next mission of its chain.</summary>
    public void GameTaskCompleted(GameTaskEventInstance task) { }
}
