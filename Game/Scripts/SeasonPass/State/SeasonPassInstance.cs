namespace NSSeasonPass.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;
using NSSeasonPass.Model;

/// <summary>How far the player is in a season.</summary>
public sealed class SeasonPassInstance : Model
{
    [Saved] string id = "";
    [Saved] int tokens;
    [Saved] Timer timer = null!;
    [Saved] int claimedFreeLevels, claimedSubscriptionLevels, claimedPremiumLevels;
    [Saved] bool premium, startPopupShown;

    SeasonPassInstance() { }
    public SeasonPassInstance(SeasonPass season)
    {
        id = season.GetID();
        timer = Timer.At(season.EndDate);
    }

    public override string GetID() => id;
    public SeasonPass SeasonPass => SeasonPassRepository.Instance.GetByID(id)!;
    public int Tokens => tokens;
    public int ClaimedFreeLevels => claimedFreeLevels;
    public int ClaimedSubscriptionLevels => claimedSubscriptionLevels;
    public int ClaimedPremiumLevels => claimedPremiumLevels;
    public Timer Timer => timer;
    public bool Premium => premium;
    public bool Finished => false;
    /// <summary>The one that is still to reach; none when all are.</summary>
    public SeasonPassLevel? CurrentSeasonPassLevel => null;

    public List<Reward> GetFreeRewardsToLevel(int level) => [];
    public List<Reward> GetSubscriptionRewardsToLevel(int level) => [];
    public List<Reward> GetPremiumRewardsToLevel(int level) => [];
    public List<Reward> GetRewardsToLevel(int level) => [];
    public Crystal GetPriceToLevel(int startLevel, int level) => Crystal.ValueOf(0);

    public void BuySeasonPass() => premium = true;
    public void BuyLevels(int buyToLevel) { }
    public void Reinstance() { }
    public void ClaimFreeSeasonPassLevels(int level) { }
    public void ClaimSubscriptionSeasonPassLevels(int level) { }
    public void ClaimPremiumSeasonPassLevels(int level) { }
}
