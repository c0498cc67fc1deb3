namespace NSCardFlipEvent.Save;

using NSCardFlipEvent.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;
using NSServer.Model;

public sealed class CardFlipFreeEventInstance : Model
{
    [Saved] string id = "";
    [Saved] Timer? timer;
    [Saved] bool seen;
    [Saved] int totalRuns;
    [Saved] int currentStep;
    [Saved] int paidRunsCount;
    [Saved] bool newRun;
    [Saved] string leaderboardId = "";
    [Saved] int score;
    /// <summary>Empty once it was claimed.</summary>
    [Saved] KeyStringPair? chestReward;
    [Saved] List<KeyStringPair> rewards = [];
    [Saved] List<int> rewardBallIndexes = [];
    [Saved] List<string> leaderboardCache = [];
    CardFlipFreeEvent? row;

    CardFlipFreeEventInstance() { }
    public CardFlipFreeEventInstance(CardFlipFreeEvent row) => (this.row, id) = (row, row.GetID());

    public override string GetID() => id;
    public CardFlipFreeEvent CardFlipFreeEvent => row ??= CardFlipFreeEventRepository.Instance.GetByID(id)!;
    public int CurrentStep => currentStep;
    public int TotalRuns => totalRuns;
    public bool IsNewRun => newRun;
    public Timer? Timer => timer;
    public string AlertIcon => "";
    public string LeaderboardId => leaderboardId;
    public bool CanFreeRun => false;
    public Currency ContinuePrice => new(CardFlipFreeEvent.ContinueRunPrice, CardFlipFreeEvent.CurrencyId);
    public List<string> LeaderboardCache => leaderboardCache;

    public void Reinstance() { }
    public void See() => seen = true;
    public void NewRun() { }
    public void BuyContinueRun() => paidRunsCount++;

    /// <summary>Doesn't go on to the next step: <see cref="AddStep"/>.</summary>
    public Reward GetNextReward() => GetReward(currentStep);
    public void AddStep() => currentStep++;
    public Reward GetReward(int index) => CreateReward(rewards[index]);
    public int CurrentRewardBallIndex() => rewardBallIndexes.ElementAtOrDefault(currentStep);
    public Reward CreateReward(KeyStringPair pair) => Property.CreateInstance<Reward>(pair)!;
    public void ClaimRewards() { }
    public void ClaimChestReward() => chestReward = null;
    public void QuitEvent() { }
    public void UpdateLeaderboardCache(List<LeaderboardPlayer> players) { }
}
