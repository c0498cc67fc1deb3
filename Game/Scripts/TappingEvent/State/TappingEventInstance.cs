namespace NSTappingEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGallery;
using NSGallery.Model;
using NSReward.Model;
using NSTappingEvent.Model;

public sealed class TappingEventInstance : Model
{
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
    public TappingEventInstance(TappingEvent row) => (this.row, id) = (row, row.GetID());

    public override string GetID() => id;
    public TappingEvent TappingEvent => row ??= TappingEventRepository.Instance.GetByID(id)!;
    /// <summary>Until the event ends.</summary>
    public Timer? Timer { get; private set; }
    public Timer? StaminaTimer => staminaTimer;
    public bool IsTutorialCompleted => tutorialCompleted;

    public int Stamina => stamina;
    public int StaminaRefillCount => staminaRefillCount;
    public int Intimacy => intimacy;
    public int IntimacyLevel => intimacyLevel;
    public long Pleasure => pleasure;
    public int PleasureLevel => pleasureLevel;
    public int UnlcaimedRewardsCount => 0;
    public PleasureLevel CurrentPleasureLevel => TappingEvent.pleasureLevels[Math.Clamp(pleasureLevel, 0, TappingEvent.PleasureLevelsCount - 1)];
    public IntimacyLevel CurrentIntimacyLevel => TappingEvent.GetIntimacyLevel(intimacyLevel);
    public GalleryItem? GalleryItem => GalleryItemRepository.Instance.GetByID(CurrentPleasureLevel.GalleryItemId);
    public List<string> UnlockedAnimations => unlockedAnimations;

    public bool IsPleasureLevelMaxed => false;
    public bool IsEventCompleted => false;
    public bool CanSpendStamina => false;
    public bool CanLevelUpIntimacy => false;
    /// <summary>Completed, perhaps paid already.</summary>
    public bool CanPleasureLevelClaim(PleasureLevel level) => false;
    public bool IsPleasureLevelClaimed(PleasureLevel level) => collectedPleasureLevelRewards.Contains(level.GetID());
    public bool IsAnimationUnlocked(string galleryItemId) => unlockedAnimations.Contains(galleryItemId);

    public void Reinstance(TappingEvent row) => this.row = row;
    /// <summary>One tap.</summary>
    public void AddPleasure() { }
    public void SpendAllStamina() { }
    public void CheckUnclaimedRewards() { }
    public void AddIntimacy(int amount) => intimacy += amount;
    public void ClaimIntimacyLevel(IntimacyLevel intimacyLevel) { }
    public void RefillStamina() { }
    public void PleasureLevelRewardCollected(PleasureLevel level) => collectedPleasureLevelRewards.AddUnique(level.GetID());
    public List<Reward> GetPleasureLevelRewards(PleasureLevel level) => level.Rewards;
    public void AddTappingEventAnimation(string galleryItemId) => unlockedAnimations.AddUnique(galleryItemId);
    public void TutorialCompleted() => tutorialCompleted = true;
}
