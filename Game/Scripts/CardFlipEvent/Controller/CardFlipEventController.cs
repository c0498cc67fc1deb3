namespace NSCardFlipEvent;

using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSFairs;
using NSServer.Model;
using NSTutorial;

/// <summary>The lanterns and the pies. At most one of them runs.</summary>
public sealed class CardFlipEventController : MonoController<CardFlipEventController>
{
    /// <summary>What the window of the final places is called.</summary>
    public const string RankingTitle = "Card Flip Ranking";

    public CardFlipEventHolder CardFlipEventHolder => Profile.Instance.ProfileData!.CardFlipEventHolder;
    CardFlipEventInstance? Lanterns => CardFlipEventHolder.CardFlipEventInstance;
    CardFlipFreeEventInstance? Pies => CardFlipEventHolder.CardFlipFreeEventInstance;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        if (CardFlipFreeEventRepository.Instance.GetFirst() is { } rules)
            foreach (var ranking in CardFlipEventHolder.OwedScores) ClaimRanking(ranking.GetID(), rules.LeaderboardCount);
        TutorialController.Instance.OnceFinished(CardFlipEventHolder.Reinstance);
    }

    /// <summary>Whoever can't pay sees where there is more.</summary>
    bool Take(Currency price, string store)
    {
        if (CurrenciesController.Instance.Take(price)) return true;
        NotifyAll(store);
        return false;
    }

    // ---- lanterns

    public void OpenCardFlipEventPanel()
    {
        if (Lanterns is not { } running) return;
        running.See();
        NotifyAll("OnOpenCardFlipEventPanel");
    }

    /// <summary>Unlocks the later steps.</summary>
    public void BuyRun()
    {
        if (Lanterns is not { ShowPayOption: true } running || !Take(running.CardFlipEvent.ClaimPrice, "OnOpenCardFlipEventStore")) return;
        running.BuyRun();
        NotifyAll("OnCardFlipEventBuyRun");
    }

    /// <summary>Only pays: whoever hears it starts the round.</summary>
    public void BuyRestartRun()
    {
        if (Lanterns is { } running && Take(running.CardFlipEvent.RestartRunPrice, "OnOpenCardFlipEventStore")) NotifyAll("OnBuyRestartRun");
    }

    public void ClaimRewards()
    {
        if (Lanterns is not { IsNewRun: true, IsComplete: true } running) return;
        running.ClaimRewards();
        OpenCardFlipEventPanel();
    }

    public void CardFlipEventStart(CardFlipEventInstance instance) => NotifyAll("OnCardFlipEventStart", instance);

    public void CardFlipEventFinish()
    {
        CardFlipEventHolder.CardFlipEventFinish();
        NotifyAll("OnCardFlipEventFinish");
        CardFlipEventHolder.Reinstance();
    }

    // ---- pies

    public void OpenCardFlipFreeEventPanel()
    {
        if (Pies is not { } running) return;
        running.See();
        NotifyAll("OnOpenCardFlipFreeEventPanel");
    }

    /// <summary>Only pays: whoever hears it starts the round.</summary>
    public void BuyFreeRun()
    {
        if (Pies is { } running && Take(running.CardFlipFreeEvent.StartRunPrice, "OnOpenCardFlipEventFreeStore")) NotifyAll("OnCardFlipFreeEventBuyRun");
    }

    public void BuyContinueRunCardFlipFreeEvent()
    {
        if (Pies is not { IsNewRun: true, IsComplete: false } running || !Take(running.ContinuePrice, "OnOpenCardFlipEventFreeStore")) return;
        running.BuyContinueRun();
        NotifyAll("OnBuyContinueRunCardFlipFreeEvent");
    }

    public void ClaimFreeRewards()
    {
        if (Pies is not { IsNewRun: true } running) return;
        running.ClaimRewards();
        OpenCardFlipFreeEventPanel();
    }

    public void CardFlipFreeEventStart(CardFlipFreeEventInstance instance) => NotifyAll("OnCardFlipFreeEventStart", instance);

    public void CardFlipFreeEventFinish()
    {
        CardFlipEventHolder.CardFlipFreeEventFinish();
        NotifyAll("OnCardFlipFreeEventFinish");
        CardFlipEventHolder.Reinstance();
    }

    /// <summary>What the player's final place brings.</summary>
    public void GetLeaderboardRewards(string leaderboardId, int leaderboardCount)
    {
        CardFlipEventHolder.OwedScores.Add(new(leaderboardId, Pies?.RankedScore ?? 0));
        ClaimRanking(leaderboardId, leaderboardCount);
    }

    void ClaimRanking(string leaderboardId, int leaderboardCount) =>
        Ranking.Claim(() => CardFlipEventHolder.OwedScores, leaderboardId, leaderboardCount, ClaimLeaderboardRewards);

    public void ClaimLeaderboardRewards(List<LeaderboardPlayer> players) => Ranking.Pay(players,
        place => CardFlipFreeEventRepository.Instance.GetFirst()!.GetLeaderboardRewards(place),
        (place, rewards) => NotifyAll("OnClaimLeaderboardRewards", place, rewards, RankingTitle));
}
