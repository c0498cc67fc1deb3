namespace NSGacha.Save;

using System.Security.Cryptography;
using System.Text;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSDaily;
using NSGacha.Model;
using NSReward.Model;

/// <summary>
/// How far the player is with a banner. The next ten rewards are always drawn already, and among them one of those that the banner
/// promises: so no ten wishes go by without one, and closing the game changes nothing.
/// </summary>
public sealed class BannerInstance : Model, IObserver
{
    const int QueueLength = 10;
    /// <summary>A table can promise what hardly ever comes. After so many draws it is put in its place.</summary>
    const int LongestSearch = 10_000;

    [Saved] string id = "";
    /// <summary>Paid wishes that fill the chest.</summary>
    [Saved] int rollCount;
    [Saved] bool freeRollReady;
    [Saved] KeyStringPair? chestReward;
    [Saved] List<KeyStringPair> rewards = [];
    [Saved] string rewardsHash = "", chestRewardHash = "";
    Banner? row;
    [NotSaved] Timer? periodTimer;

    BannerInstance() { }

    public BannerInstance(Banner banner)
    {
        id = banner.GetID();
        row = banner;
        freeRollReady = banner.FreeRollTime;
    }

    public override string GetID() => id;
    public Banner? Banner => row ??= BannerRepository.Instance.GetByID(id);
    public int RollCount => rollCount;
    public bool Active => Banner?.ActiveRewardByDate is not null;
    public bool IsChestReady => Banner is { } banner && rollCount >= banner.NeededForChest;
    public bool IsFreeRollReady => Banner is { FreeRollTime: true } && freeRollReady;
    public bool FreeRollTicking => Banner is { FreeRollTime: true } && !freeRollReady;
    public bool CanRoll => Active && (IsFreeRollReady || CurrenciesController.Instance.CanTake(PriceOf(1)));

    /// <summary>In tickets; ten wishes have no discount.</summary>
    public Currency PriceOf(int amount) => new((long)amount * Banner!.RollTicketPrice, Banner.CurrencyId);

    // ---- rewards

    public Reward GetReward()
    {
        var next = rewards[0];
        rewards.RemoveAt(0);
        rewards.Add(Draw());
        FillRewards();
        return CreateReward(next);
    }

    public Reward GetChestReward()
    {
        var reward = CreateReward(chestReward!);
        chestReward = Banner!.GetRandomReward(Banner.ChestRewards);
        return reward;
    }

    public Reward GetTutorialReward() => CreateReward(Banner!.GetRandomReward(Banner.TutorialRewards)!);

    static Reward CreateReward(KeyStringPair pair) => Property.CreateInstance<Reward>(pair)
        ?? throw new InvalidOperationException($"'{pair.GetID()}' is no reward.");

    KeyStringPair Draw() => Banner!.RandomBannerReward
        ?? throw new InvalidOperationException($"Banner '{id}': a group of rewards is missing or empty.");

    bool AreRewardsValid() => !Banner!.ArePityRewardsValid || rewards.Exists(Banner.IsPromised);

    void CacheBannerRewards()
    {
        for (var tries = 0; tries < LongestSearch; tries++)
        {
            rewards = [.. Enumerable.Range(0, QueueLength).Select(_ => Draw())];
            if (AreRewardsValid()) return;
        }
        PutPromisedLast();
    }

    /// <summary>Draws the last one again until the ten hold what is promised.</summary>
    void FillRewards()
    {
        for (var tries = 0; tries < LongestSearch; tries++)
        {
            if (AreRewardsValid()) return;
            rewards[^1] = Draw();
        }
        PutPromisedLast();
    }

    void PutPromisedLast()
    {
        if (AreRewardsValid()) return;
        var promised = Banner!.Rewards.FindAll(reward => reward.Percentage > 0 && Banner.IsPromised(reward.Reward));
        if (Banner.GetRandomReward(promised) is { } reward) rewards[^1] = reward;
        else Log.Error($"[Wishes] Banner '{id}' promises what it never gives.");
    }

    /// <summary>New rewards in the table are drawn anew; new weights alone change nothing of what is drawn already.</summary>
    void CacheRewards()
    {
        if (ComputeHash(Banner!.Rewards) is var hash && hash != rewardsHash)
        {
            rewardsHash = hash;
            CacheBannerRewards();
        }
        if (ComputeHash(Banner.ChestRewards) is var chestHash && (chestHash != chestRewardHash || (chestReward is { } saved && !CanCreate(saved))))
        {
            chestRewardHash = chestHash;
            chestReward = Banner.GetRandomReward(Banner.ChestRewards);
        }
        DrawLostAnew();
    }

    /// <summary>An update may have taken a kind of reward along. Nobody pays for what can't be given.</summary>
    void DrawLostAnew()
    {
        if (rewards.RemoveAll(saved => !CanCreate(saved)) == 0) return;
        while (rewards.Count < QueueLength) rewards.Add(Draw());
        FillRewards();
    }

    bool CanCreate(KeyStringPair saved) => Reward.TryCreate(saved, id) != null;

    static string ComputeHash(List<WeightReward> rewards) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join(",", rewards.Select(row => row.Reward?.Value)))));

    // ---- chest and free wish

    public void AddRollCount(int amount) => rollCount += amount;
    /// <summary>What is more than a full chest counts for the next one.</summary>
    public void ClaimChest() => rollCount -= Banner!.NeededForChest;
    public void FreeRollClaimed() => freeRollReady = false;

    [ObserverMethod]
    void OnNewDayStarted()
    {
        freeRollReady = true;
        GachaController.Instance.FreeRollTimerCompleted(this);
    }

    // ---- periods

    /// <summary>At the start, and whenever a period begins or ends.</summary>
    public void Reinstance()
    {
        periodTimer?.Cancel();
        if (Banner!.FreeRollTime) DailyController.Instance.Attach(this);
        if (Banner.ActiveRewardByDate is { } period)
        {
            CacheRewards();
            ReinstanceAfter(period.AvailableUntilDate);
            GachaController.Instance.NewBannerRewardByDate(this);
            return;
        }
        GachaController.Instance.BannerFinished(this);
        var now = TimerController.Instance.DateTimeNow;
        if (Banner.RewardByDates.Where(next => next.StartDate > now).MinBy(next => next.StartDate) is { } later) ReinstanceAfter(later.StartDate - now);
    }

    void ReinstanceAfter(TimeSpan time)
    {
        periodTimer = Timer.For(time);
        periodTimer.Task!.Then(Reinstance);
    }
}
