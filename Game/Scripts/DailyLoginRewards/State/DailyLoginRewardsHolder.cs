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
    /// <summary>Days since 1970: a clock that is turned back and forth brings no second gift.</summary>
    [Saved] int claimedDay;
    [NotSaved] Timer? timer;

    static DailyLoginRewardsController Calendars => DailyLoginRewardsController.Instance;
    static DailyLoginRewardsRepository Table => DailyLoginRewardsRepository.Instance;

    public int GetCurrentIndex(DailyLoginRewardModel calendar) => IndexIn(collectedRewards, calendar);
    public int GetPremiumCurrentIndex(DailyLoginRewardModel calendar) => IndexIn(collectedPremiumRewards, calendar);
    public bool IsCompleted(DailyLoginRewardModel calendar) => GetCurrentIndex(calendar) >= calendar.rewards.Length;
    public bool IsClaimedToday(DailyLoginRewardModel calendar) => claimedToday && claimedTodayEventId == calendar.GetID() || claimedDay - Today is 0 or 1;
    static int Today => (int)(TimerController.Instance.DateTimeNow - DateTime.UnixEpoch).TotalDays;
    public bool IsPremiumPurchased(DailyLoginRewardModel calendar) => premiumPurchasedModels.Contains(calendar.GetID());
    public bool IsFinalized(DailyLoginRewardModel calendar) => finalizedModels.Contains(calendar.GetID());
    public bool CanClaimFree(DailyLoginRewardModel calendar) => !IsCompleted(calendar) && !IsClaimedToday(calendar) && !IsOver(calendar);
    /// <summary>A clock that was ahead may have settled a calendar that still runs.</summary>
    bool IsOver(DailyLoginRewardModel calendar) => IsFinalized(calendar) && calendar.HasEnded;

    /// <summary>Up to the day that is reached; today's comes before its free gift.</summary>
    public bool CanClaimPremium(DailyLoginRewardModel calendar)
    {
        var (next, day) = (GetPremiumCurrentIndex(calendar), GetCurrentIndex(calendar));
        return IsPremiumPurchased(calendar) && !IsOver(calendar) && next < calendar.premiumRewards.Length
            && (next < day || (next == day && CanClaimFree(calendar)));
    }

    public void ClaimDailyLoginReward(DailyLoginRewardModel calendar, Reward reward)
    {
        AdvanceFreeIndex(calendar);
        (claimedToday, claimedTodayEventId, claimedDay) = (true, calendar.GetID(), Today);
    }

    public void AdvanceFreeIndex(DailyLoginRewardModel calendar) => Advance(collectedRewards, calendar);
    public void AdvancePremiumIndex(DailyLoginRewardModel calendar) => Advance(collectedPremiumRewards, calendar);
    public void NewDayStarted() => (claimedToday, claimedTodayEventId) = (false, "");

    /// <summary>After a start, at a new day, and when a calendar begins or ends.</summary>
    public void Reinstance(bool triggerPopup)
    {
        timer?.Cancel();
        foreach (var collected in (List<KeyIntPair>[])[collectedRewards, collectedPremiumRewards]) Table.Forget(collected, pair => pair.GetID());
        foreach (var calendars in (List<string>[])[premiumPurchasedModels, finalizedModels]) Table.Forget(calendars, id => id);
        FinalizeEndedEvents();

        if (Table.GetActiveDailyRewards() is { } calendar)
        {
            Calendars.DailyLoginRewardsActivated(calendar);
            if (triggerPopup && !IsCompleted(calendar)) Calendars.DailyLoginRewardReady(calendar);
            ReinstanceAt(calendar.EndDate);
            return;
        }
        Calendars.DailyLoginRewardsDeactivated();
        if (Table.GetAll(row => row.StartDate > TimerController.Instance.DateTimeNow).MinBy(row => row.StartDate) is { } next) ReinstanceAt(next.StartDate);
    }

    void ReinstanceAt(DateTime date)
    {
        timer = Timer.At(date);
        timer.Task!.Then(() => Reinstance(true));
    }

    public void FinalizeEndedEvents()
    {
        foreach (var ended in Table.GetAll(row => row.HasEnded && (GetCurrentIndex(row) > 0 || IsPremiumPurchased(row)))) Calendars.FinalizeEvent(ended);
    }

    public List<Reward> BuyPremium(DailyLoginRewardModel calendar)
    {
        premiumPurchasedModels.AddUnique(calendar.GetID());
        return calendar.HasEnded ? GrantUnclaimedPremiumRewards(calendar) : [];
    }

    /// <summary>What was earned in an ended calendar and not taken: the open day's gift once, the golden ones as far as they were reached.</summary>
    public List<Reward> FinalizeEvent(DailyLoginRewardModel calendar)
    {
        List<Reward> left = [];
        if (!IsFinalized(calendar) && CanClaimFree(calendar))
        {
            left.Add(calendar.Rewards[GetCurrentIndex(calendar)]);
            AdvanceFreeIndex(calendar);
        }
        finalizedModels.AddUnique(calendar.GetID());
        return [.. left, .. GrantUnclaimedPremiumRewards(calendar)];
    }

    public List<Reward> GrantUnclaimedPremiumRewards(DailyLoginRewardModel calendar)
    {
        if (!IsPremiumPurchased(calendar)) return [];
        var (from, to) = (GetPremiumCurrentIndex(calendar), Math.Min(GetCurrentIndex(calendar), calendar.premiumRewards.Length));
        for (var i = from; i < to; i++) AdvancePremiumIndex(calendar);
        return from < to ? calendar.PremiumRewards[from..to] : [];
    }

    static int IndexIn(List<KeyIntPair> collected, DailyLoginRewardModel calendar) =>
        collected.Find(c => c.id == calendar.GetID())?.value ?? 0;

    static void Advance(List<KeyIntPair> collected, DailyLoginRewardModel calendar)
    {
        if (collected.Find(c => c.id == calendar.GetID()) is { } pair) pair.value++;
        else collected.Add(new(calendar.GetID(), 1));
    }
}
