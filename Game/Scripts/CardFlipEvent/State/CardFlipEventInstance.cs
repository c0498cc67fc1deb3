namespace NSCardFlipEvent.Save;

using NSCardFlipEvent.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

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
    [Saved] Timer? timer;
    CardFlipEvent? row;

    CardFlipEventInstance() { }
    public CardFlipEventInstance(CardFlipEvent row) => (this.row, id) = (row, row.GetID());

    public override string GetID() => id;
    public CardFlipEvent CardFlipEvent => row ??= CardFlipEventRepository.Instance.GetByID(id)!;
    public int CurrentStep => currentStep;
    public int TotalRuns => totalRuns;
    public bool IsNewRun => newRun;
    public Timer? Timer => timer;
    public string AlertIcon => "";
    public bool CanFreeRun => false;
    public bool ShowPayOption => false;

    public void Reinstance() { }
    public void See() => seen = true;
    public void NewRun() { }
    public void BuyRun() => bought = true;
    public void ClaimRewards() { }

    /// <summary>Goes on to the next step.</summary>
    public Reward GetNextReward() => GetReward(currentStep++);
    public Reward GetReward(int index) => CreateReward(rewards[index]);
    public int CurrentRewardBallIndex() => rewardBallIndexes.ElementAtOrDefault(currentStep);
    public Reward CreateReward(KeyStringPair pair) => Property.CreateInstance<Reward>(pair)!;
    public int GetPurchaseCount(string offerId) => boughtOffers.Find(offer => offer.GetID() == offerId)?.Value ?? 0;
    public bool IsOffersLimitReach(string offerId) => false;
}
