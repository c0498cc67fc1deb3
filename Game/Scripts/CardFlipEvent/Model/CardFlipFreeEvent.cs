namespace NSCardFlipEvent.Model;

using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

/// <summary>Cards with a bad one among them, and a ranking of who came furthest.</summary>
public sealed class CardFlipFreeEvent : WeeklyModel
{
    public const string CurrencyId = "CardFlipFreeEvent";

    public int freeRuns, continueRunPrice, continueRunPriceMultiplier, startRunPrice, leaderboardCount;
    /// <summary>What the best of the other shops reaches; the server reads it.</summary>
    public int rivalScore;
    public List<int> tables = [];
    public string[] tableBallImages = [], possibleRewardIcons = [];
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

    public int GetCurrentTable(int step) => 0;
    public string GetBallImageId(int step) => tableBallImages[GetCurrentTable(step)];
    /// <summary>Which of the kinds of rewards.</summary>
    public int GetBallIndex(int step) => GetBallIndex(step, -1);
    public int GetBallIndex(int step, int excludeIndex) => 0;
    public KeyStringPair GetBallReward(int ballIndex) => ballRewards[ballIndex].GetRandomReward()!;
    public KeyStringPair GetChestReward() => chestRewards.GetRandomReward()!;
    public List<KeyStringPair> GetBallRewardsFromStep(int count, int step, int excludeIndex) => [];
    public List<KeyStringPair> GetBallRewardsFromStepWithoutDeath(int count, int step, int excludeIndex) => [];
    public string GetLeaderboardId() => "";
    /// <param name="place">From 0.</param>
    public List<Reward> GetLeaderboardRewards(int place) => leaderboardRewards.FirstOrDefault(row => row.IntRage.InRange(place))?.Rewards ?? [];
}

public sealed class CardFlipLeaderboardReward : PlaceRewards;
