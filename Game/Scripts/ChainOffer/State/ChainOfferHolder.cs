namespace NSChainOffer.Save;

using NSChainOffer.Model;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>Which steps are done, by chain and place.</summary>
public sealed class ChainOfferHolder
{
    [Saved] List<string>? completedSteps = [], finalizedChains = [], excludedChainsForDay = [];
    /// <summary>To the next moment in which a chain begins or ends.</summary>
    [NotSaved] Timer? timer;

    List<string> Done => completedSteps ??= [];
    List<string> Finalized => finalizedChains ??= [];
    List<string> Excluded => excludedChainsForDay ??= [];

    public static string StepKey(ChainOfferModel model, int index) => $"{model.GetID()}#{index}";
    public static string ModelIdFromKey(string key) => key.LastIndexOf('#') is >= 0 and var end ? key[..end] : key;

    // ---- steps

    public bool IsStepDone(ChainOfferModel model, int index) => Done.Contains(StepKey(model, index));
    public void MarkStepDone(ChainOfferModel model, int index) => Done.AddUnique(StepKey(model, index));

    /// <summary>-1 when all are done.</summary>
    public int CurrentStepIndex(ChainOfferModel model)
    {
        for (var i = 0; i < model.StepCount; i++)
            if (!IsStepDone(model, i)) return i;
        return -1;
    }

    public bool IsCompleted(ChainOfferModel model) => CurrentStepIndex(model) < 0;
    public bool IsStepAvailable(ChainOfferModel model, int index) => index >= 0 && model.Active && index == CurrentStepIndex(model);

    /// <summary>Whoever paid for a step also gets the free ones behind it.</summary>
    public List<Reward> GrantOwedFreeRewards(ChainOfferModel model)
    {
        var rewards = new List<Reward>();
        var hasPaid = false;
        for (var i = 0; i < model.StepCount; i++)
        {
            var (step, isDone) = (model.Steps[i], IsStepDone(model, i));
            if (step.IsPaid && !isDone) break;
            if (step.IsPaid) hasPaid = true;
            else if (!isDone && hasPaid)
            {
                rewards.AddRange(step.Rewards);
                MarkStepDone(model, i);
            }
        }
        return rewards;
    }

    public List<Reward> FinalizeChain(ChainOfferModel model) => Finalized.AddUnique(model.GetID()) ? GrantOwedFreeRewards(model) : [];

    // ---- not again today

    public bool IsExcludedForDay(string chainId) => Excluded.Contains(chainId);

    public void ToggleExcludedForDay(string chainId)
    {
        if (!Excluded.Remove(chainId)) Excluded.Add(chainId);
    }

    public void ClearExcludedForDay() => Excluded.Clear();

    // ---- dates

    public void Reinstance()
    {
        timer?.Cancel();
        timer = null;
        ChainOfferRepository.Instance.Forget(Done, ModelIdFromKey);
        ChainOfferRepository.Instance.Forget(Finalized, id => id);
        // Where the clock was wrong, some have only seemed to end.
        Finalized.RemoveAll(id => ChainOfferRepository.Instance.GetByID(id) is { Ended: false });
        FinalizeEndedChains();
        ChainOfferController.Instance.ChainOffersChanged();
        ScheduleNextCheck();
    }

    public void FinalizeEndedChains()
    {
        foreach (var ended in ChainOfferRepository.Instance.GetAll(chain => chain.Ended && !Finalized.Contains(chain.GetID())).ToList())
            ChainOfferController.Instance.FinalizeChain(ended);
    }

    void ScheduleNextCheck()
    {
        var now = TimerController.Instance.DateTimeNow;
        var dates = ChainOfferRepository.Instance.GetAll().SelectMany(chain => new[] { chain.StartDate, chain.EndDate }).Where(date => date > now).ToList();
        if (dates.Count == 0) return;
        timer = Timer.For(dates.Min() - now);
        timer.Task!.Then(Reinstance);
    }
}
