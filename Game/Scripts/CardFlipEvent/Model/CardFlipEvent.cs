namespace NSCardFlipEvent.Model;

using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;

/// <summary>Cards without a bad one; what they give is kept for a price.</summary>
public sealed class CardFlipEvent : WeeklyModel
{
    public const string CurrencyId = "CardFlipEvent";

    public int freeSteps, paidSteps, freeRuns, claimPrice, restartRunPrice;
    public string[] possibleRewardIcons = [];
    public ListKeyFloatPair[] stepRewards = [];
    public WeightRewards<WeightReward>[] ballRewards = [];
    /// <summary>Offers, and how often each can be bought.</summary>
    [Refers<Offer>] public KeyIntPair[] limitOffers = [];

    public int TotalSteps => freeSteps + paidSteps;
    public int FreeSteps => freeSteps;
    public int FreeRuns => freeRuns;
    public Currency ClaimPrice => new(claimPrice, CurrencyId);
    public Currency RestartRunPrice => new(restartRunPrice, CurrencyId);
    public List<string> PossibleRewardIcons => [.. possibleRewardIcons];
    public List<KeyIntPair> LimitOffers => [.. limitOffers];
    public List<Offer> Offers => [.. limitOffers.Select(limit => OfferRepository.Instance.GetByID(limit.GetID())).OfType<Offer>()];

    public int GetBallIndex(int step) => 0;
    public KeyStringPair GetBallReward(int ballIndex) => ballRewards[ballIndex].GetRandomReward()!;
    /// <summary>Only for show.</summary>
    public KeyStringPair GetBallRewardFromStep(int step, int ballIndex) => GetBallReward(ballIndex);
}
