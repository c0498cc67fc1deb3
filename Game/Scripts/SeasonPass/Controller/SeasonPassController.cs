namespace NSSeasonPass;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSReward.Model;
using NSSeasonPass.Save;
using NSTutorial;

/// <summary>The season: leaves lift its levels, and a level pays on up to three tracks.</summary>
public sealed class SeasonPassController : MonoController<SeasonPassController>
{
    public SeasonPassHolder SeasonPassHolder => Profile.Instance.ProfileData!.SeasonPassHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod] void OnInitializeControllers() => TutorialController.Instance.OnceFinished(SeasonPassHolder.Reinstance);

    public void OpenSeasonPassPanel()
    {
        if (SeasonPassHolder.SeasonPassInstance != null) NotifyAll("OnOpenSeasonPassPanel");
    }

    /// <summary>Pays every level that is reached and not paid yet, on all tracks that are open.</summary>
    public void ClaimSeasonPassLevels()
    {
        if (SeasonPassHolder.SeasonPassInstance is not { } season) return;
        var level = season.ReachedLevel;
        List<Reward> paid = [];
        Pay(season.GetFreeRewardsToLevel(level), season.ClaimFreeSeasonPassLevels);
        Pay(season.GetSubscriptionRewardsToLevel(level), season.ClaimSubscriptionSeasonPassLevels);
        Pay(season.GetPremiumRewardsToLevel(level), season.ClaimPremiumSeasonPassLevels);
        if (paid.Count > 0)
        {
            SoundController.Instance.PlaySound("SeasonLevel");
            UIController.Instance.RewardsReceived(paid);
        }
        NotifyAll("OnClaimSeasonPassLevels");

        void Pay(List<Reward> rewards, Action<int> claim)
        {
            if (rewards.Count == 0) return;
            // A reward of leaves could raise the level again: it has to be written down first.
            claim(level);
            Reward.ClaimAllWithoutInfo(rewards);
            paid.AddRange(rewards);
        }
    }

    public void BuySeasonPass()
    {
        if (SeasonPassHolder.SeasonPassInstance is not { } season)
        {
            Log.Error("[Season] A golden pass was bought while no season runs.");
            return;
        }
        season.BuySeasonPass();
        NotifyAll("OnBuySeasonPass");
    }

    public void BuySeasonPassLevels(Crystal crystalPrice, int buyToLevel)
    {
        if (SeasonPassHolder.SeasonPassInstance is not { } season || !CurrenciesController.Instance.Take(crystalPrice, this)) return;
        season.BuyLevels(buyToLevel);
        ClaimSeasonPassLevels();
        NotifyAll("OnBuySeasonPassLevels");
    }

    public void SeasonPassStart(SeasonPassInstance season) => NotifyAll("OnSeasonPassStart", season);

    public void SeasonPassFinish(SeasonPassInstance season)
    {
        NotifyAll("OnSeasonPassFinish");
        SeasonPassHolder.SeasonPassFinish();
    }

    public void ClaimSeasonPassToken() => NotifyAll("OnClaimSeasonPassToken");
}
