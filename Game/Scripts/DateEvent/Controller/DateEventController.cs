namespace NSDateEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSDateEvent.Model;
using NSDateEvent.Save;
using NSGallery.Model;
using NSIAP.Model;

/// <summary>Picnics: tea takes time to make, a picnic takes tea, and both grow a heroine's trust.</summary>
public sealed class DateEventController : MonoController<DateEventController>
{
    public DateEventHolder DateEventHolder => Profile.Instance.ProfileData!.DateEventHolder;

    public void OpenDateEventPanel() => NotifyAll("OnOpenDateEventPanel");
    public void OpenDateEventStore() => NotifyAll("OnOpenDateEventStore");
    public void ShowDateEventGalleryItem(GalleryItem item) => NotifyAll("OnShowDateEventGalleryItem", item);

    public void ClaimDateEventGift(string dateEventGiftId, int amount) => NotifyAll("OnClaimDateEventGift");
    public void AddDateEventTimeTokens(int amount) => NotifyAll("OnAddDateEventTimeTokens");
    public void ClaimDateEventTokensReward(int amount) { }
    public void ClaimDateEventTokens() { }
    public void GiveGift(KeyIntPair gift) { }
    public void ClaimDateEventLevelRewards(DateEventLevel level) { }

    // ---- what the holder tells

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
