namespace NSChainOffer.Save;

using NSChainOffer.Model;
using NSReward.Model;

public sealed class ChainOfferHolder
{
    [Saved] List<string>? completedSteps = [], finalizedChains = [], excludedChainsForDay = [];

    public static string StepKey(ChainOfferModel model, int index) => "";
    public static string ModelIdFromKey(string key) => "";

    public bool IsStepDone(ChainOfferModel model, int index) => false;
    public void MarkStepDone(ChainOfferModel model, int index) { }
    public int CurrentStepIndex(ChainOfferModel model) => 0;
    public bool IsCompleted(ChainOfferModel model) => false;
    public bool IsStepAvailable(ChainOfferModel model, int index) => false;
    public List<Reward> GrantOwedFreeRewards(ChainOfferModel model) => [];
    public List<Reward> FinalizeChain(ChainOfferModel model) => [];
    public bool IsExcludedForDay(string chainId) => false;
    public void ToggleExcludedForDay(string chainId) { }
    public void ClearExcludedForDay() { }
    public void Reinstance() { }
}
