namespace NSTappingEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSGallery.Model;
using NSReward.Model;
using NSTappingEvent.Model;
using NSTappingEvent.Save;

public sealed class TappingEventController : MonoController<TappingEventController>
{
    public TappingEventHolder TappingEventHolder => Profile.Instance.ProfileData!.TappingEventHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void OpenTappingEventPanel() => NotifyAll("OnOpenTappingEventPanel");
    public void IntimacyIncreased(string eventInstanceId, int amount) { }
    public void ClaimTappingEventAnimation(string eventInstanceId, GalleryItem galleryItem) { }
    public void ClaimPleasureLevelRewards(PleasureLevel pleasureLevel) { }
    public void ClaimIntimacyLevel(IntimacyLevel intimacyLevel) { }
    public void RefillStamina(Crystal crystalPrice) { }
    public void BuyIntimacy(CurrencyBuyRewards currencyBuyRewards) { }
    public void TappingEventStart(TappingEventInstance instance) => NotifyAll("OnTappingEventStart", instance);
    public void TappingEventFinish(TappingEventInstance instance) => NotifyAll("OnTappingEventFinish", instance);
    public void TappingEventCompleted() => NotifyAll("OnTappingEventCompleted");
    public void StaminaIncreased() => NotifyAll("OnStaminaIncreased");
    public void PleasureIncreased() => NotifyAll("OnPleasureIncreased");
    public void PleasureLevelUp() => NotifyAll("OnPleasureLevelUp");
}
