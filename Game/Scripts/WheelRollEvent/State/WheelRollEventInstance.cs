namespace NSWheelRollEvent.Save;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameEvent.Save;
using NSGameTask;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;
using NSServer;
using NSServer.Model;
using NSWheelRollEvent.Model;

/// <summary>A week of the wheel. What its next turns bring is drawn before they are made: leaving changes nothing.</summary>
public sealed partial class WheelRollEventInstance : Model, IObserver
{
    const int QueueLength = 11;

    [Saved] string id = "";
    [Saved] bool seen;
    [Saved] List<KeyIntPair> boughtOffers = [];
    [Saved] List<KeyStringPair> rewards = [];
    [Saved, Dated] Timer? timer;
    [Saved] List<string> leaderboardCache = [];
    [Saved] string leaderboardId = "";
    [Saved] List<string> boughtShopOffers = [];
    [Saved] int currentReward = -1;
    [Saved] int rollVal;
    [Saved] List<GameTaskEventInstance> tasks = [];
    [Saved] long totalCollected;
    WheelRollEvent? row;

    WheelRollEventInstance() { }

    public WheelRollEventInstance(WheelRollEvent row)
    {
        (this.row, id, leaderboardId) = (row, row.GetID(), row.GetLeaderboardId());
        UpdateLeaderboardScore();
        CacheRewards();
        tasks = [.. row.GameTasks.Select(chain => MissionOf(chain.List[0]))];
        InitializeShops();
        Reinstance();
    }

    public override string GetID() => id;
    public WheelRollEvent WheelRollEvent => row ??= WheelRollEventRepository.Instance.GetByID(id) ?? WheelRollEventRepository.Instance.GetFirst()!;
    public Timer? Timer => timer;
    public string LeaderboardId => leaderboardId;
    /// <summary>Shells won at the wheel: the score.</summary>
    public long TotalCollected => totalCollected;
    public string AlertIcon => seen ? "wheel_of_fortune_icon" : "alert_icon";
    public int LeaderboardCount => WheelRollEvent.leaderboardCount;
    /// <summary>One whose row is gone from the table is kept for the day it returns.</summary>
    public List<GameTaskEventInstance> GameTasks => tasks.FindAll(task => GameTaskRepository.Instance.GetByID(task.GetID()) != null);
    public List<string> LeaderboardCache => [.. leaderboardCache];

    // ---- the week

    public void Reinstance()
    {
        IAPController.Instance.Attach(this);
        if (timer is { Initialized: true })
            timer.Resume(left =>
            {
                SetupTimer(left);
                InitializeShops();
            }, TimerCompleted, WheelRollEvent.EndTimeSpan);
        else if (WheelRollEvent.Active) SetupTimer(WheelRollEvent.EndTimeSpan);
        else TimerCompleted();
    }

    void SetupTimer(TimeSpan left)
    {
        timer = Timer.For(left);
        timer.Task!.Then(TimerCompleted);
        foreach (var task in GameTasks) task.Reinstance();
        WheelRollEventController.Instance.WheelRollEventStart(this);
    }

    void TimerCompleted()
    {
        IAPController.Instance.Detach(this);
        foreach (var task in tasks) task.GameTaskInstance?.Detach();
        if (totalCollected > 0) WheelRollEventController.Instance.GetLeaderboardRewards(leaderboardId, LeaderboardCount);
        WheelRollEventController.Instance.WheelRollEventFinish();
    }

    public void See() => seen = true;

    // ---- turns

    void CacheRewards()
    {
        rewards.Clear();
        for (var i = 0; i < QueueLength; i++) rewards.Add(DrawReward());
    }

    KeyStringPair DrawReward()
    {
        var group = WheelRollEvent.GetWheelGroupKey();
        return new(group, WheelRollEvent.GetWheelRewardFromGroup(group).Slot.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The group's key, and the field as text.</summary>
    public KeyStringPair GetNextRewardPair()
    {
        rollVal++;
        if (currentReward < rewards.Count - 1) currentReward++;
        else
        {
            CacheRewards();
            currentReward = 0;
        }
        // The table can have changed since it was drawn.
        return Find(rewards[currentReward]) == null ? rewards[currentReward] = DrawReward() : rewards[currentReward];
    }

    SlotWeightReward? Find(KeyStringPair drawn) => int.TryParse(drawn.Value, CultureInfo.InvariantCulture, out var slot)
        ? WheelRollEvent.GetWheelRewardFromGroupAndIndex(drawn.GetID(), slot) : null;

    /// <summary>What the next turns bring.</summary>
    public List<SlotWeightReward> Roll(int count) => [.. Enumerable.Range(0, count).Select(_ => Find(GetNextRewardPair())!)];

    /// <summary>What the last turns brought.</summary>
    public List<Reward> Won { get; private set; } = [];
    /// <summary>Energy of them that didn't fit.</summary>
    public int Lost => Won.Sum(reward => reward.Lost);

    public void ClaimRewards(List<SlotWeightReward> results)
    {
        Won = [.. results.Select(result => result.RewardInstance).OfType<Reward>()];
        totalCollected += Won.OfType<CurrencyReward>().Where(reward => reward.CurrencyId == WheelRollEvent.ShopCurrencyId).Sum(reward => reward.GetRewardAmount());
        Reward.ClaimAllWithoutInfo(Won);
        UpdateLeaderboardScore();
    }

    // ---- the ranking

    void UpdateLeaderboardScore()
    {
        if (leaderboardId.Length > 0) Server.Instance.UpdatePlayersLeaderboardScore(leaderboardId, totalCollected, null, null);
    }

    public void UpdateLeaderboardCache(List<LeaderboardPlayer> players) => leaderboardCache = [.. players.Select(player => player.playerId ?? "")];

    // ---- offers for coins

    public int GetPurchaseCount(string offerId) => boughtOffers.CountOf(offerId);
    public bool IsOffersLimitReach(string offerId) => boughtOffers.IsLimitReached(WheelRollEvent.limitOffers, offerId);

    [ObserverMethod]
    void OnBuyOffer(Offer offer) => boughtOffers.Add(WheelRollEvent.limitOffers, offer);

    // ---- missions

    static GameTaskEventInstance MissionOf(string task) => new(GameTaskRepository.Instance.GetByID(task)!);

    /// <summary>Opens the next mission of its chain.</summary>
    public void GameTaskCompleted(GameTaskEventInstance task)
    {
        if (!tasks.Remove(task)) return;
        var chain = WheelRollEvent.GameTasks.Find(chain => chain.List.Contains(task.GetID()))?.List ?? [];
        if (chain.ElementAtOrDefault(chain.IndexOf(task.GetID()) + 1) is not { } next) return;
        var mission = MissionOf(next);
        tasks.Add(mission);
        mission.Reinstance();
    }
}
