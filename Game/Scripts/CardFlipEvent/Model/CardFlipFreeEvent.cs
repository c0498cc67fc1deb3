namespace NSCardFlipEvent.Model;

using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

/// <summary>A round of picks with bad ones among them, and a ranking of who came furthest.</summary>
public sealed class CardFlipFreeEvent : WeeklyModel
{
    public const string CurrencyId = "CardFlipFreeEvent";

    public int freeRuns, continueRunPrice, continueRunPriceMultiplier, startRunPrice, leaderboardCount;
    /// <summary>What the best of the other shops reaches; the server reads it.</summary>
    public int rivalScore;
    public List<int> tables = [];
    public string[] tableBallImages = [];
    [SpriteId] public string[] possibleRewardIcons = [];
    public ListKeyFloatPair[] stepRewards = [];
    public List<WeightRewards<WeightReward>> ballRewards = [];
    public WeightRewards<WeightReward> chestRewards = new();
    [Refers<Offer>] public string[] offers = [];
    public CardFlipLeaderboardReward[] leaderboardRewards = [];

    public int TotalSteps => stepRewards.Length;
    public int FreeRuns => freeRuns;
    public int LeaderboardCount => leaderboardCount;
    public int ContinueRunPrice => continueRunPrice;
    public int ContinueRunPriceMultiplier => continueRunPriceMultiplier;
    public Currency StartRunPrice => new(startRunPrice, CurrencyId);
    public List<int> Tables => tables;
    public List<string> PossibleRewardIcons => [.. possibleRewardIcons];
    public List<Offer> Offers => [.. offers.Select(OfferRepository.Instance.GetByID).OfType<Offer>()];

    /// <summary>The round that a step belongs to.</summary>
    public int GetCurrentTable(int step) => tables.IndexOf(tables.Where(first => step >= first).Max());
    public string GetBallImageId(int step) => tableBallImages[GetCurrentTable(step)];
    /// <summary>Which of the kinds of rewards.</summary>
    public int GetBallIndex(int step) => DrawKind(stepRewards[step].List);
    public int GetBallIndex(int step, int excludeIndex) => DrawKind(KindsWithout(step, excludeIndex));

    int DrawKind(List<KeyFloatPair> kinds) => Weighted.Draw(kinds, kind => kind.Value) is { } drawn ? Math.Max(0, ballRewards.IndexOf(KindOf(drawn))) : 0;

    WeightRewards<WeightReward> KindOf(KeyFloatPair kind) => ballRewards.Find(ball => ball.GetID() == kind.GetID())!;

    List<KeyFloatPair> KindsWithout(int step, int excludeIndex)
    {
        List<KeyFloatPair> kinds = [.. stepRewards[step].List];
        var excluded = kinds.FindIndex(kind => kind.GetID() == ballRewards[excludeIndex].GetID());
        if (excluded >= 0) kinds.RemoveAt(excluded);
        return kinds;
    }

    public KeyStringPair GetBallReward(int ballIndex) => ballRewards[ballIndex].GetRandomReward()!;
    public KeyStringPair GetChestReward() => chestRewards.GetRandomReward()!;

    /// <summary>What other balls of that step could have held, only for show.</summary>
    public List<KeyStringPair> GetBallRewardsFromStep(int count, int step, int excludeIndex) => GetBallRewards(count, KindsWithout(step, excludeIndex));

    public List<KeyStringPair> GetBallRewardsFromStepWithoutDeath(int count, int step, int excludeIndex) =>
        GetBallRewards(count, KindsWithout(step, excludeIndex).FindAll(kind =>
            Array.Exists(KindOf(kind).rewards, row => row.Reward?.GetID() != nameof(CardFlipEventDeathCard))));

    /// <summary>No kind comes twice.</summary>
    List<KeyStringPair> GetBallRewards(int count, List<KeyFloatPair> kinds)
    {
        List<KeyStringPair> result = [];
        while (result.Count < count && Weighted.Draw(kinds, kind => kind.Value) is { } drawn)
        {
            result.Add(KindOf(drawn).GetRandomReward()!);
            kinds.Remove(drawn);
        }
        return result;
    }

    /// <param name="place">From 0.</param>
    public List<Reward> GetLeaderboardRewards(int place) => leaderboardRewards.FirstOrDefault(row => row.IntRage.InRange(place))?.Rewards ?? [];
}

public sealed class CardFlipLeaderboardReward : PlaceRewards;
