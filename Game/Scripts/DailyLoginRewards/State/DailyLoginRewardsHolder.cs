namespace NSDailyLogin.Save;

using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>How far each calendar is. It grants nothing: whoever asks grants what it returns.</summary>
public sealed class DailyLoginRewardsHolder
{
    [Saved] bool claimedToday;
    [Saved] string claimedTodayEventId = "";
    [Saved] List<KeyIntPair> collectedRewards = [], collectedPremiumRewards = [];
    [Saved] List<string> premiumPurchasedModels = [], finalizedModels = [];

    public int GetCurrentIndex(DailyLoginRewardModel calendar) => IndexIn(collectedRewards, calendar);
    public int GetPremiumCurrentIndex(DailyLoginRewardModel calendar) => IndexIn(collectedPremiumRewards, calendar);
    public bool IsCompleted(DailyLoginRewardModel calendar) => GetCurrentIndex(calendar) >= calendar.rewards.Length;
    public bool IsClaimedToday(DailyLoginRewardModel calendar) => claimedToday && claimedTodayEventId == calendar.GetID();
    public bool IsPremiumPurchased(DailyLoginRewardModel calendar) => premiumPurchasedModels.Contains(calendar.GetID());

    public void ClaimDailyLoginReward(DailyLoginRewardModel calendar, Reward reward) { }
    public void AdvancePremiumIndex(DailyLoginRewardModel calendar) { }
    public void NewDayStarted() => claimedToday = false;
    public void Reinstance(bool triggerPopup) { }
    public List<Reward> BuyPremium(DailyLoginRewardModel calendar) => [];
    public List<Reward> FinalizeEvent(DailyLoginRewardModel calendar)
    {
        finalizedModels.AddUnique(calendar.GetID());
        return [];
    }

    static int IndexIn(List<KeyIntPair> collected, DailyLoginRewardModel calendar) =>
        collected.Find(c => c.id == calendar.GetID())?.value ?? 0;
}
