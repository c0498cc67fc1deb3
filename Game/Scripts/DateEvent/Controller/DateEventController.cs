namespace NSDateEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSDateEvent.Model;
using NSDateEvent.Save;
using NSGallery.Model;
using NSIAP.Model;
using NSReward.Model;
using NSTutorial;

/// <summary>Picnics: tea takes time to make, a picnic takes tea, and both grow a heroine's trust.</summary>
public sealed class DateEventController : MonoController<DateEventController>
{
    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod] void OnInitializeControllers() => TutorialController.Instance.OnceFinished(DateEventHolder.Reinstance);

    public DateEventHolder DateEventHolder => Profile.Instance.ProfileData!.DateEventHolder;

    public void OpenDateEventPanel() => NotifyAll("OnOpenDateEventPanel");
    public void OpenDateEventStore() => NotifyAll("OnOpenDateEventStore");
    public void ShowDateEventGalleryItem(GalleryItem item) => NotifyAll("OnShowDateEventGalleryItem", item);

    // ---- rewards; what is paid for after the picnic waits for the next one

    public bool CanClaimRewards => DateEventHolder.ActiveDateEvent is { IsOver: false };

    public void ClaimDateEventGift(string dateEventGiftId, int amount)
    {
        if (Guests($"{amount} {dateEventGiftId}") is not { } guests) return;
        guests.AddGifts(dateEventGiftId, amount);
        NotifyAll("OnClaimDateEventGift");
    }

    public void AddDateEventTimeTokens(int amount)
    {
        if (Guests($"{amount} time tokens") is not { } guests) return;
        guests.AddDateEventTimeTokens(amount);
        NotifyAll("OnAddDateEventTimeTokens");
    }

    public void ClaimDateEventTokensReward(int amount)
    {
        if (Guests($"{amount} tea") is { } guests) guests.SetTokens(guests.Tokens + amount);
    }

    DateEventInstance? Guests(string reward)
    {
        if (DateEventHolder.ActiveDateEvent == null) Log.Warning($"There is no picnic for {reward}.");
        return DateEventHolder.ActiveDateEvent;
    }

    // ---- the player

    public void ClaimDateEventTokens() => DateEventHolder.ActiveDateEvent?.ClaimTokens();

    public void GiveGift(KeyIntPair gift)
    {
        if (DateEventHolder.ActiveDateEvent is not { IsFriendForGood: false } guests || guests.GetGiftCount(gift.GetID()) < 1) return;
        guests.GiveGift(gift);
        NotifyAll("OnDateEventGiveGift");
    }

    public void ClaimDateEventLevelRewards(DateEventLevel level)
    {
        DateEventHolder.ActiveDateEvent!.DateLevelRewardsCollected(level);
        Reward.ClaimEach(level.Rewards.OfType<Reward>());
        NotifyAll("OnClaimDateEventLevelRewards");
    }

    // ---- what the holder tells

    /// <summary>Shows what came by itself after a picnic.</summary>
    public void ShowRest(List<Reward> rewards)
    {
        if (rewards.Count > 0) UIController.Instance.GiveFor(LocalizationRepository.GetText("Picnic"), () => UIController.Instance.RewardsReceived(rewards));
    }

    public void DateEventStart(DateEventInstance instance) => NotifyAll("OnDateEventStart", instance);
    public void DateEventFinish(DateEventInstance instance) => NotifyAll("OnDateEventFinish", instance);
    public void DateEventLevelUp() => NotifyAll("OnDateEventLevelUp");
    public void BuyTimeToTokensLevel(TimeToTokens level) => NotifyAll("OnBuyTimeToTokensLevel", level);
    public void SetDateEventTokens(int tokens) => NotifyAll("OnSetDateEventTokens", tokens);
    public void TokensTimerCompleted() => NotifyAll("OnTokensTimerCompleted");
    public void CheckDailyStoryNotification() => NotifyAll("OnCheckDailyStoryNotification");
    public void BuyDateEventSequenceOffer(Offer offer) => NotifyAll("OnBuyDateEventSequenceOffer", offer);
    public void BuyDateEventCrystalOffer(DateEventCrystalOffer offer) => NotifyAll("OnBuyDateEventCrystalOffer", offer);
    public void BuyDateEventOffer(DateEventOffer offer) => NotifyAll("OnBuyDateEventOffer", offer);
}
