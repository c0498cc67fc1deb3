namespace NSTappingEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSGallery.Model;
using NSReward.Model;
using NSTappingEvent.Model;
using NSTappingEvent.Save;
using NSTutorial;

/// <summary>Ysra's Light Show: the player claps, and she plays act after act.</summary>
public sealed class TappingEventController : MonoController<TappingEventController>
{
    public TappingEventHolder TappingEventHolder => Profile.Instance.ProfileData!.TappingEventHolder;
    TappingEventInstance Active => TappingEventHolder.ActiveTappingEvent!;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod] void OnInitializeControllers() => TutorialController.Instance.OnceFinished(TappingEventHolder.Reinstance);

    public void OpenTappingEventPanel() => NotifyAll("OnOpenTappingEventPanel");

    // ---- what rewards bring, also for a show that is over

    public void IntimacyIncreased(string eventInstanceId, int amount)
    {
        if (TappingEventHolder.GetTappingEventInstance(eventInstanceId) is not { } show) return;
        show.AddIntimacy(amount);
        NotifyAll("OnIntimacyIncreased", show);
    }

    public void ClaimTappingEventAnimation(string eventInstanceId, GalleryItem galleryItem) =>
        TappingEventHolder.GetTappingEventInstance(eventInstanceId)?.AddTappingEventAnimation(galleryItem.GetID());

    // ---- the player

    public void ClaimPleasureLevelRewards(PleasureLevel pleasureLevel)
    {
        Active.Pay(pleasureLevel);
        NotifyAll("OnClaimPleasureLevelRewards");
    }

    public void ClaimIntimacyLevel(IntimacyLevel intimacyLevel)
    {
        if (Active.Intimacy < intimacyLevel.CostForLevelUp) return;
        Active.ClaimIntimacyLevel(intimacyLevel);
        NotifyAll("OnClaimIntimacyLevel", intimacyLevel);
    }

    public void RefillStamina(Crystal crystalPrice)
    {
        if (!CurrenciesController.Instance.Take(crystalPrice, null)) return;
        Active.RefillStamina();
        NotifyAll("OnRefillStamina");
    }

    public void BuyIntimacy(CurrencyBuyRewards currencyBuyRewards)
    {
        if (CurrenciesController.Instance.Take(Crystal.ValueOf(currencyBuyRewards.price), currencyBuyRewards)) Reward.ClaimAll(currencyBuyRewards.Rewards.OfType<Reward>());
    }

    // ---- the show

    public void TappingEventStart(TappingEventInstance instance) => NotifyAll("OnTappingEventStart", instance);

    /// <summary>The next one may come while the game is still open.</summary>
    public void TappingEventFinish(TappingEventInstance instance)
    {
        NotifyAll("OnTappingEventFinish", instance);
        TappingEventHolder.Reinstance();
    }

    public void TappingEventCompleted() => NotifyAll("OnTappingEventCompleted");
    public void StaminaIncreased() => NotifyAll("OnStaminaIncreased");
    public void PleasureIncreased() => NotifyAll("OnPleasureIncreased");
    public void PleasureLevelUp() => NotifyAll("OnPleasureLevelUp");
}
