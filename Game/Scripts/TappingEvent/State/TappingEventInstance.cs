namespace NSTappingEvent.Save;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSGallery;
using NSGallery.Model;
using NSReward.Model;
using NSTappingEvent.Model;

/// <summary>How a show goes: every tap takes cheer energy and brings applause, which carries it from act to act.</summary>
public sealed class TappingEventInstance : Model
{
    /// <summary>Seconds in which one point of cheer energy comes back.</summary>
    const int StaminaTimerCoolDown = 60;

    [Saved] string id = "";
    [Saved] bool tutorialCompleted;
    [Saved] int stamina;
    [Saved] long pleasure;
    [Saved] int pleasureLevel;
    [Saved] int intimacy;
    [Saved] int intimacyLevel;
    [Saved] int staminaRefillCount;
    [Saved] List<string> collectedPleasureLevelRewards = [];
    [Saved] List<string> unlockedAnimations = [];
    [Saved] Timer? staminaTimer;
    TappingEvent? row;

    TappingEventInstance() { }
    public TappingEventInstance(TappingEvent row) => (this.row, id, stamina) = (row, row.GetID(), row.pleasureLevels[0].StaminaCap);

    static TappingEventController Controller => TappingEventController.Instance;

    public override string GetID() => id;
    public TappingEvent TappingEvent => row ??= TappingEventRepository.Instance.GetByID(id)!;
    /// <summary>Old shows leave the table one day.</summary>
    public bool HasRow => TappingEventRepository.Instance.GetByID(id) != null;
    /// <summary>Until the event ends.</summary>
    public Timer? Timer { get; private set; }
    public Timer? StaminaTimer => staminaTimer;
    public bool IsTutorialCompleted => tutorialCompleted;
    public void TutorialCompleted() => tutorialCompleted = true;

    public void Reinstance(TappingEvent row)
    {
        this.row = row;
        Timer = Timer.For(row.AvailableUntilDate);
        Timer.Task!.Then(TappingEventEnded);
        if (staminaTimer is { Initialized: true }) staminaTimer.Resume(StartStaminaTimer, RestartStaminaTimer);
        else StartStaminaTimer(TimeSpan.FromSeconds(StaminaTimerCoolDown));
        Controller.TappingEventStart(this);
    }

    void TappingEventEnded()
    {
        CheckUnclaimedRewards();
        Controller.TappingEventFinish(this);
    }

    // ---- cheer energy

    public int Stamina => stamina;
    public int StaminaRefillCount => staminaRefillCount;
    public bool CanSpendStamina => !IsPleasureLevelMaxed && stamina >= CurrentIntimacyLevel.StaminaUsedPerClick;

    void StartStaminaTimer(TimeSpan time)
    {
        staminaTimer = Timer.For(time);
        staminaTimer.Task!.Then(RestartStaminaTimer);
    }

    /// <summary>A minute is over, or many while the game was closed. What has begun of the next one counts.</summary>
    void RestartStaminaTimer()
    {
        var sinceLast = TimerController.Instance.DateTimeNow + staminaTimer!.Remaining - staminaTimer.ScheduledAt + TimeSpan.FromSeconds(StaminaTimerCoolDown);
        StartStaminaTimer(TimeSpan.FromSeconds(StaminaTimerCoolDown - sinceLast.Seconds));
        stamina = (int)Math.Clamp(stamina + (long)sinceLast.TotalMinutes, 0, CurrentPleasureLevel.StaminaCap);
        Controller.StaminaIncreased();
    }

    /// <summary>Whoever asks has paid for it.</summary>
    public void RefillStamina()
    {
        staminaRefillCount++;
        stamina = CurrentPleasureLevel.StaminaCap;
    }

    // ---- applause

    public long Pleasure => pleasure;
    /// <summary>So many acts are done.</summary>
    public int PleasureLevel => pleasureLevel;
    public PleasureLevel CurrentPleasureLevel => TappingEvent.pleasureLevels[Math.Clamp(pleasureLevel, 0, TappingEvent.PleasureLevelsCount - 1)];
    public GalleryItem? GalleryItem => GalleryItemRepository.Instance.GetByID(CurrentPleasureLevel.GalleryItemId);
    public bool IsPleasureLevelMaxed => pleasureLevel >= TappingEvent.PleasureLevelsCount;
    public bool IsEventCompleted => pleasureLevel == TappingEvent.PleasureLevelsCount;

    /// <summary>One tap.</summary>
    public void AddPleasure()
    {
        if (!CanSpendStamina) return;
        Tap();
        Controller.PleasureIncreased();
        CheckPleasureLevelUp();
    }

    public void SpendAllStamina()
    {
        if (!CanSpendStamina) return;
        while (CanSpendStamina)
        {
            Tap();
            CheckPleasureLevelUp();
        }
        Controller.PleasureIncreased();
    }

    void Tap()
    {
        stamina -= CurrentIntimacyLevel.StaminaUsedPerClick;
        pleasure += CurrentIntimacyLevel.PleasureGainedPerClick;
    }

    void CheckPleasureLevelUp()
    {
        if (pleasure < CurrentPleasureLevel.NeededToLevel) return;
        pleasure -= CurrentPleasureLevel.NeededToLevel;
        pleasureLevel++;
        Controller.PleasureLevelUp();
        if (IsEventCompleted) Controller.TappingEventCompleted();
    }

    // ---- friendship

    public int Intimacy => intimacy;
    public int IntimacyLevel => intimacyLevel;
    public IntimacyLevel CurrentIntimacyLevel => TappingEvent.GetIntimacyLevel(intimacyLevel);
    public bool CanLevelUpIntimacy => intimacyLevel + 1 < TappingEvent.IntimacyLevelsCount && intimacy >= TappingEvent.GetIntimacyLevel(intimacyLevel + 1).CostForLevelUp;
    /// <summary>What is held is enough for all levels: more would be wasted.</summary>
    public bool IsFriendForGood => intimacy >= TappingEvent.IntimacyLevels.Skip(intimacyLevel + 1).Sum(level => level.CostForLevelUp);
    public void AddIntimacy(int amount) => intimacy += amount;

    /// <summary>Whoever asks has counted the points.</summary>
    public void ClaimIntimacyLevel(IntimacyLevel intimacyLevel)
    {
        intimacy -= intimacyLevel.CostForLevelUp;
        this.intimacyLevel++;
    }

    // ---- rewards

    public int UnlcaimedRewardsCount => pleasureLevel - collectedPleasureLevelRewards.Count;
    /// <summary>Completed, perhaps paid already.</summary>
    public bool CanPleasureLevelClaim(PleasureLevel level) => Array.IndexOf(TappingEvent.pleasureLevels, level) is >= 0 and var index && index < pleasureLevel;
    public bool IsPleasureLevelClaimed(PleasureLevel level) => collectedPleasureLevelRewards.Contains(level.GetID());
    public void PleasureLevelRewardCollected(PleasureLevel level) => collectedPleasureLevelRewards.AddUnique(level.GetID());

    public List<string> UnlockedAnimations => [.. unlockedAnimations];
    public bool IsAnimationUnlocked(string galleryItemId) => unlockedAnimations.Contains(galleryItemId);
    public void AddTappingEventAnimation(string galleryItemId) => unlockedAnimations.AddUnique(galleryItemId);

    /// <summary>Whoever has an act's picture from an earlier show gets something else for it.</summary>
    public List<Reward> GetPleasureLevelRewards(PleasureLevel level)
    {
        if (level.duplicateRewards.Length == 0) return level.Rewards;
        return [.. level.Rewards.SelectMany(reward => IsKnown(reward) ? level.DuplicateRewards : [reward])];
    }

    bool IsKnown(Reward reward) =>
        reward is TappingEventAnimation picture && Controller.TappingEventHolder.IsAnimationUnlockedInOtherEvent(this, picture.GalleryItemId);

    /// <summary>Noted first, so that nothing can be paid twice.</summary>
    public void Pay(params IReadOnlyList<PleasureLevel> levels)
    {
        foreach (var level in levels) PleasureLevelRewardCollected(level);
        Reward.ClaimAll(levels.SelectMany(GetPleasureLevelRewards));
    }

    /// <summary>The show is over: what was earned comes by itself.</summary>
    public void CheckUnclaimedRewards()
    {
        var earned = TappingEvent.PleasureLevels.FindAll(level => CanPleasureLevelClaim(level) && !IsPleasureLevelClaimed(level));
        UIController.Instance.GiveFor(LocalizationRepository.GetText(TappingEvent.GetID()), () => Pay(earned));
        staminaTimer?.Cancel();
    }
}
