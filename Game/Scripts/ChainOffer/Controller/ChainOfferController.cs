namespace NSChainOffer;

using NSChainOffer.Model;
using NSChainOffer.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSDaily;
using NSReward.Model;
using NSTutorial;

/// <summary>Offers in steps, some of them free: which can be seen, which step is next, and what is owed when one ends.</summary>
public sealed class ChainOfferController : MonoController<ChainOfferController>
{
    public ChainOfferHolder ChainOfferHolder => Profile.Instance.ProfileData!.ChainOfferHolder;
    static bool IsTutorialFinished => TutorialController.Instance.TutorialHolder.IsFinished;

    protected override void WhenCreated() => DailyController.Instance.Attach(this);

    [ObserverMethod] void OnSameDayStarted() => Begin();
    [ObserverMethod] void OnNewDayStarted() => Begin();

    void Begin() => TutorialController.Instance.OnceFinished(ChainOfferHolder.Reinstance);

    // ---- what is shown

    /// <summary>The first one has the button on the main screen.</summary>
    public List<ChainOfferModel> GetChainOffersToShow() => IsTutorialFinished
        ? ChainOfferRepository.Instance.GetActiveChainOffers.FindAll(chain => ChainOfferHolder.CurrentStepIndex(chain) >= 0) : [];

    public List<ChainOfferModel> GetChainOffersToPopUp() => GetChainOffersToShow().FindAll(chain => !ChainOfferHolder.IsExcludedForDay(chain.GetID()));

    public void OpenChainOfferPanel()
    {
        if (GetChainOffersToShow().FirstOrDefault() is { } chain) ShowChainOffer(chain, null);
    }

    public void ShowChainOffer(ChainOfferModel model, Action? onClosed) => NotifyAll("OnOpenChainOfferPanel", model, onClosed);
    public void ChainOffersChanged() => NotifyAll("OnChainOffersChanged");

    // ---- steps

    public void ClaimFreeStep(ChainOfferModel model, int stepIndex)
    {
        if (!ChainOfferHolder.IsStepAvailable(model, stepIndex) || model.Steps[stepIndex].IsPaid) return;
        SoundController.Instance.PlaySound("GiftGiven");
        Grant(model, stepIndex);
        NotifyAll("OnChainOfferChanged", model);
    }

    /// <summary>A payment has arrived: it is honoured whatever the date and the order.</summary>
    public void BuyStepWithOffer(string offerId)
    {
        if (ChainOfferRepository.Instance.GetFirst(chain => chain.IndexOfOffer(offerId) >= 0) is { } model) BuyStep(model, model.IndexOfOffer(offerId));
        else Log.Error($"[ChainOffer] Purchase of offer '{offerId}' claimed but no chain offer step uses it. Player may have lost their purchase.");
    }

    public void BuyStep(ChainOfferModel model, int stepIndex)
    {
        if (stepIndex < 0 || stepIndex >= model.StepCount) return;
        if (ChainOfferHolder.IsStepDone(model, stepIndex))
        {
            Log.Warning($"[ChainOffer] Step {stepIndex} of '{model.GetID()}' was already bought; rewards not granted again.");
            return;
        }
        Grant(model, stepIndex);
        if (model.Ended) GrantOwed(model, ChainOfferHolder.GrantOwedFreeRewards(model));
        NotifyAll("OnChainOfferChanged", model);
    }

    void Grant(ChainOfferModel model, int stepIndex)
    {
        var rewards = model.Steps[stepIndex].Rewards;
        ChainOfferHolder.MarkStepDone(model, stepIndex);
        Reward.ClaimAll(rewards);
    }

    public void FinalizeChain(ChainOfferModel model)
    {
        GrantOwed(model, ChainOfferHolder.FinalizeChain(model));
        NotifyAll("OnChainOfferChanged", model);
    }

    /// <summary>Nobody has pressed anything for it: the window says where it comes from.</summary>
    void GrantOwed(ChainOfferModel model, List<Reward> rewards) => UIController.Instance.GiveFor(model.Title, () => GrantRewardsSilently(rewards));

    /// <summary>All in one window.</summary>
    public void GrantRewardsSilently(List<Reward> rewards)
    {
        if (rewards.Count == 0) return;
        Reward.ClaimAllWithoutInfo(rewards);
        UIController.Instance.RewardsReceived(rewards);
    }
}
