namespace NSSeasonPass.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP;
using NSReward.Model;
using NSSeasonPass.Model;

/// <summary>How far the player is in a season.</summary>
public sealed class SeasonPassInstance : Model, IObserver
{
    [Saved] string id = "";
    [Saved] int tokens;
    [Saved, Dated] Timer? timer;
    [Saved] int claimedFreeLevels, claimedSubscriptionLevels, claimedPremiumLevels;
    [Saved] bool premium, startPopupShown;

    SeasonPassInstance() { }
    public SeasonPassInstance(SeasonPass season) => id = season.GetID();

    public override string GetID() => id;
    public SeasonPass SeasonPass => SeasonPassRepository.Instance.GetByID(id)!;
    public int Tokens => tokens;
    public int ClaimedFreeLevels => claimedFreeLevels;
    public int ClaimedSubscriptionLevels => claimedSubscriptionLevels;
    public int ClaimedPremiumLevels => claimedPremiumLevels;
    public Timer Timer => timer!;
    public bool Premium => premium;
    public bool StartPopupShown => startPopupShown;
    public static bool IsPatron => IAPController.Instance.SubscriptionOfferHolder.IsSubscribed;

    /// <summary>The one that is still to reach; none when all are.</summary>
    public SeasonPassLevel? CurrentSeasonPassLevel => Array.Find(SeasonPass.levels, level => level.NeededToLevel > tokens);
    public bool Finished => CurrentSeasonPassLevel == null;
    public int ReachedLevel => CurrentSeasonPassLevel?.level - 1 ?? SeasonPass.levels[^1].level;

    public List<Reward> GetFreeRewardsToLevel(int level) => Between(claimedFreeLevels, level, row => row.FreeRewards);
    public List<Reward> GetSubscriptionRewardsToLevel(int level) => IsPatron ? Between(claimedSubscriptionLevels, level, row => row.SubscriptionRewards) : [];
    public List<Reward> GetPremiumRewardsToLevel(int level) => premium ? Between(claimedPremiumLevels, level, row => row.PremiumRewards) : [];
    public List<Reward> GetRewardsToLevel(int level) => [.. GetFreeRewardsToLevel(level), .. GetSubscriptionRewardsToLevel(level), .. GetPremiumRewardsToLevel(level)];
    public Crystal GetPriceToLevel(int startLevel, int level) => Crystal.ValueOf(SeasonPass.levelPrice * (level - startLevel + 1));

    List<Reward> Between(int claimed, int level, Func<SeasonPassLevel, List<Reward>> rewards) =>
        [.. SeasonPass.levels.Where(row => row.level > claimed && row.level <= level).SelectMany(rewards)];

    public void BuySeasonPass() => premium = true;
    public void MarkStartPopupShown() => startPopupShown = true;

    /// <summary>Leaves that came while the window was open aren't lost.</summary>
    public void BuyLevels(int buyToLevel) => tokens = Math.Max(tokens, (int)SeasonPass.levels.First(row => row.level == buyToLevel).NeededToLevel);

    public void ClaimFreeSeasonPassLevels(int level) => claimedFreeLevels = level;
    public void ClaimSubscriptionSeasonPassLevels(int level) => claimedSubscriptionLevels = level;
    public void ClaimPremiumSeasonPassLevels(int level) => claimedPremiumLevels = level;

    /// <summary>Its end is that of the day it began, whatever the table says later.</summary>
    public void Reinstance()
    {
        if (timer is not { Initialized: true }) Begin();
        else if (timer.Completed) TimerCompleted();
        else Begin(timer.Remaining);
    }

    public void Begin() => Begin(SeasonPass.AvailableUntilDate);

    void Begin(TimeSpan time)
    {
        CurrenciesController.Instance.Attach(this);
        SetupTimer(time);
    }

    public void SetupTimer(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(TimerCompleted);
        SeasonPassController.Instance.SeasonPassStart(this);
    }

    public void TimerCompleted()
    {
        CurrenciesController.Instance.Detach(this);
        SeasonPassController.Instance.SeasonPassFinish(this);
    }

    [ObserverMethod]
    void OnClaimTokens(KeyIntPair token)
    {
        if (token.GetID() != SeasonPass.tokenId) return;
        tokens += token.Value;
        SeasonPassController.Instance.ClaimSeasonPassToken();
    }
}
