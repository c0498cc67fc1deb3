namespace NSCardFlipEvent.Model;

using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;

/// <summary>A round of picks without a bad one. Its later steps cost something, and all prizes come together after the last one.</summary>
public sealed class CardFlipEvent : WeeklyModel
{
    public const string CurrencyId = "CardFlipEvent";

    public int freeSteps, paidSteps, freeRuns, claimPrice, restartRunPrice;
    [SpriteId] public string[] possibleRewardIcons = [];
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

    /// <summary>Each step lists the kinds in the order of <see cref="ballRewards"/>.</summary>
    public int GetBallIndex(int step)
    {
        var kinds = stepRewards[step].List;
        return Math.Max(0, kinds.IndexOf(Weighted.Draw(kinds, kind => kind.Value)!));
    }

    public KeyStringPair GetBallReward(int ballIndex) => ballRewards[ballIndex].GetRandomReward()!;

    /// <summary>What another ball of that step could have held, only for show.</summary>
    public KeyStringPair GetBallRewardFromStep(int step, int ballIndex)
    {
        var kind = stepRewards[step].List[ballIndex].GetID();
        return ballRewards.First(ball => ball.GetID() == kind).GetRandomReward()!;
    }
}
