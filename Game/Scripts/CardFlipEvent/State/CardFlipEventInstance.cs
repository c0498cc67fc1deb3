namespace NSCardFlipEvent.Save;

using NSCardFlipEvent.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

/// <summary>The running lantern event and its round. Every prize of a round is drawn when it starts: leaving changes nothing.</summary>
public sealed class CardFlipEventInstance : Model, IObserver
{
    [Saved] string id = "";
    [Saved] bool seen;
    [Saved] int currentStep;
    [Saved] int totalRuns;
    [Saved] bool newRun;
    [Saved] bool bought;
    [Saved] List<KeyIntPair> boughtOffers = [];
    [Saved] List<KeyStringPair> rewards = [];
    [Saved] List<int> rewardBallIndexes = [];
    [Saved, Dated] Timer? timer;
    CardFlipEvent? row;

    CardFlipEventInstance() { }

    public CardFlipEventInstance(CardFlipEvent row)
    {
        (this.row, id) = (row, row.GetID());
        Reinstance();
    }

    public override string GetID() => id;
    public CardFlipEvent CardFlipEvent => row ??= CardFlipEventRepository.Instance.GetByID(id)!;
    public int CurrentStep => currentStep;
    public int TotalRuns => totalRuns;
    public bool IsNewRun => newRun;
    public Timer? Timer => timer;
    public string AlertIcon => seen ? "CardFlipIcon" : "alert_icon";
    public bool CanFreeRun => totalRuns < CardFlipEvent.FreeRuns;
    /// <summary>The round waits before the steps that cost something.</summary>
    public bool ShowPayOption => !bought && currentStep == CardFlipEvent.FreeSteps;
    public bool IsUnlocked => bought;
    public bool IsComplete => currentStep == CardFlipEvent.TotalSteps;

    // ---- the event

    public void Reinstance()
    {
        IAPController.Instance.Attach(this);
        if (timer is { Initialized: true }) timer.Resume(SetupTimer, TimerCompleted, CardFlipEvent.EndTimeSpan);
        else if (CardFlipEvent.Active) SetupTimer(CardFlipEvent.EndTimeSpan);
        else TimerCompleted();
    }

    void SetupTimer(TimeSpan left)
    {
        timer = Timer.For(left);
        timer.Task!.Then(TimerCompleted);
        CardFlipEventController.Instance.CardFlipEventStart(this);
    }

    void TimerCompleted()
    {
        IAPController.Instance.Detach(this);
        CardFlipEventController.Instance.CardFlipEventFinish();
    }

    public void See() => seen = true;

    // ---- the round

    public void NewRun()
    {
        totalRuns++;
        (currentStep, newRun, bought) = (0, true, false);
        CacheRewards();
    }

    void CacheRewards()
    {
        rewards.Clear();
        rewardBallIndexes.Clear();
        for (var step = 0; step < CardFlipEvent.TotalSteps; step++)
        {
            var kind = CardFlipEvent.GetBallIndex(step);
            rewardBallIndexes.Add(kind);
            rewards.Add(CardFlipEvent.GetBallReward(kind));
        }
    }

    public void BuyRun() => bought = true;

    /// <summary>Goes on to the next step.</summary>
    public Reward GetNextReward() => GetReward(currentStep++);
    public Reward GetReward(int index) => CreateReward(rewards[index]);
    /// <summary>What kind the last step was.</summary>
    public int CurrentRewardBallIndex() => rewardBallIndexes[currentStep - 1];
    public Reward CreateReward(KeyStringPair pair) => Property.CreateInstance<Reward>(pair)!;

    public void ClaimRewards()
    {
        // Over before anything is given: no second tap gives it again.
        newRun = false;
        var prizes = rewards.ConvertAll(CreateReward);
        Reward.ClaimAllWithoutInfo(prizes);
        Reward.TellLost(prizes.Sum(prize => prize.Lost));
    }

    // ---- offers

    public int GetPurchaseCount(string offerId) => boughtOffers.CountOf(offerId);
    public bool IsOffersLimitReach(string offerId) => boughtOffers.IsLimitReached(CardFlipEvent.limitOffers, offerId);

    [ObserverMethod]
    void OnBuyOffer(Offer offer) => boughtOffers.Add(CardFlipEvent.limitOffers, offer);
}
