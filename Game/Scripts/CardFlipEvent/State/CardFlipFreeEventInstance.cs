namespace NSCardFlipEvent.Save;

using NSCardFlipEvent.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;
using NSServer;
using NSServer.Model;

/// <summary>The running pie contest and its round. Every pie is drawn when the round starts: a burnt one stays where it is.</summary>
public sealed class CardFlipFreeEventInstance : Model
{
    [Saved] string id = "";
    [Saved, Dated] Timer? timer;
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
    /// <summary>Under which dishes of this step a burnt pie was found.</summary>
    [Saved] List<int> burntBalls = [];
    [Saved] List<string> leaderboardCache = [];
    CardFlipFreeEvent? row;

    CardFlipFreeEventInstance() { }

    public CardFlipFreeEventInstance(CardFlipFreeEvent row)
    {
        (this.row, id, leaderboardId) = (row, row.GetID(), row.GetLeaderboardId());
        UpdateLeaderboardScore();
        Reinstance();
    }

    public override string GetID() => id;
    public CardFlipFreeEvent CardFlipFreeEvent => row ??= CardFlipFreeEventRepository.Instance.GetByID(id)!;
    public int CurrentStep => currentStep;
    public int TotalRuns => totalRuns;
    public bool IsNewRun => newRun;
    public Timer? Timer => timer;
    public string AlertIcon => seen ? "CardFlipFreeIcon" : "alert_icon";
    public string LeaderboardId => leaderboardId;
    public int Score => score;
    /// <summary>Pies count once their prizes are taken.</summary>
    public int RankedScore => newRun ? score - currentStep : score;
    public List<string> LeaderboardCache => [.. leaderboardCache];
    public bool CanFreeRun => totalRuns < CardFlipFreeEvent.FreeRuns;
    public Currency ContinuePrice =>
        new(CardFlipFreeEvent.ContinueRunPrice + (long)paidRunsCount * CardFlipFreeEvent.ContinueRunPriceMultiplier, CardFlipFreeEvent.CurrencyId);
    public bool IsComplete => currentStep == CardFlipFreeEvent.TotalSteps;
    public List<int> BurntBalls => [.. burntBalls];
    /// <summary>The round waits until another pie is paid, also for a player who left.</summary>
    public bool IsBurnt => burntBalls.Count > 0 && GetNextReward() is CardFlipEventDeathCard;
    public bool HasChest => IsComplete && !string.IsNullOrEmpty(chestReward?.GetID());

    // ---- the event

    public void Reinstance()
    {
        if (timer is { Initialized: true }) timer.Resume(SetupTimer, TimerCompleted, CardFlipFreeEvent.EndTimeSpan);
        else if (CardFlipFreeEvent.Active) SetupTimer(CardFlipFreeEvent.EndTimeSpan);
        else TimerCompleted();
    }

    void SetupTimer(TimeSpan left)
    {
        timer = Timer.For(left);
        timer.Task!.Then(TimerCompleted);
        CardFlipEventController.Instance.CardFlipFreeEventStart(this);
    }

    void TimerCompleted()
    {
        if (score > 0) CardFlipEventController.Instance.GetLeaderboardRewards(leaderboardId, CardFlipFreeEvent.LeaderboardCount);
        CardFlipEventController.Instance.CardFlipFreeEventFinish();
    }

    public void See() => seen = true;

    // ---- the round

    public void NewRun()
    {
        totalRuns++;
        (currentStep, paidRunsCount, newRun) = (0, 0, true);
        burntBalls.Clear();
        CacheRewards();
    }

    void CacheRewards()
    {
        chestReward = CardFlipFreeEvent.GetChestReward();
        rewards.Clear();
        rewardBallIndexes.Clear();
        for (var step = 0; step < CardFlipFreeEvent.TotalSteps; step++)
        {
            var kind = CardFlipFreeEvent.GetBallIndex(step);
            rewardBallIndexes.Add(kind);
            rewards.Add(CardFlipFreeEvent.GetBallReward(kind));
        }
    }

    public void Burn(int ball) => burntBalls.Add(ball);

    /// <summary>The step gets something else than what stopped it.</summary>
    public void BuyContinueRun()
    {
        paidRunsCount++;
        var kind = CardFlipFreeEvent.GetBallIndex(currentStep, rewardBallIndexes[currentStep]);
        rewardBallIndexes[currentStep] = kind;
        rewards[currentStep] = CardFlipFreeEvent.GetBallReward(kind);
    }

    /// <summary>Doesn't go on to the next step: <see cref="AddStep"/>.</summary>
    public Reward GetNextReward() => GetReward(currentStep);

    public void AddStep()
    {
        currentStep++;
        score++;
        burntBalls.Clear();
    }

    public Reward GetReward(int index) => CreateReward(rewards[index]);
    /// <summary>What kind the last step was.</summary>
    public int CurrentRewardBallIndex() => rewardBallIndexes[currentStep - 1];
    public Reward CreateReward(KeyStringPair pair) => Property.CreateInstance<Reward>(pair)!;

    /// <summary>Those of the steps that went well.</summary>
    public void ClaimRewards()
    {
        // Over before anything is given: no second tap gives it again.
        newRun = false;
        var prizes = rewards.Take(currentStep).Select(CreateReward).ToArray();
        Reward.ClaimAllWithoutInfo(prizes);
        Reward.TellLost(prizes.Sum(prize => prize.Lost));
        UpdateLeaderboardScore();
    }

    public void ClaimChestReward()
    {
        if (!HasChest) return;
        var chest = CreateReward(chestReward!);
        chestReward = null;
        chest.Claim();
    }

    public void QuitEvent() => newRun = false;

    // ---- the ranking

    void UpdateLeaderboardScore()
    {
        if (leaderboardId.Length > 0) Server.Instance.UpdatePlayersLeaderboardScore(leaderboardId, score, null, null);
    }

    public void UpdateLeaderboardCache(List<LeaderboardPlayer> players) => leaderboardCache = [.. players.Select(player => player.playerId ?? "")];
}
