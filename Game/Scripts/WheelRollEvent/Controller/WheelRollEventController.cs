namespace NSWheelRollEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSFairs;
using NSGameEvent.Save;
using NSServer.Model;
using NSTutorial;
using NSWheelRollEvent.Model;
using NSWheelRollEvent.Save;

public sealed class WheelRollEventController : MonoController<WheelRollEventController>
{
    /// <summary>What the window of the final places is called.</summary>
    public const string RankingTitle = "Wheel Roll Ranking";

    public WheelRollEventHolder WheelRollEventHolder => Profile.Instance.ProfileData!.WheelRollEventHolder;
    WheelRollEventInstance? Week => WheelRollEventHolder.WheelRollEventInstance;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        if (WheelRollEventRepository.Instance.GetFirst() is { } rules)
            foreach (var ranking in WheelRollEventHolder.OwedScores) ClaimRanking(ranking.GetID(), rules.leaderboardCount);
        TutorialController.Instance.OnceFinished(WheelRollEventHolder.Reinstance);
    }

    public void OpenWheelRollEventPanel()
    {
        if (Week is not { } week) return;
        week.See();
        NotifyAll("OnOpenWheelRollEventPanel");
    }

    public void OpenWheelRollEventPanelStore() => NotifyAll("OnOpenWheelRollEventPanelStore");
    /// <summary>While a turn is shown nothing else can be pressed.</summary>
    public void EnableDisableInput(bool enable) => NotifyAll("OnEnableDisableWindowInput", enable);
    public void WheelRollEventStart(WheelRollEventInstance instance) => NotifyAll("OnWheelRollEventStart", instance);

    public void WheelRollEventFinish()
    {
        WheelRollEventHolder.WheelRollEventFinish();
        NotifyAll("OnWheelRollEventFinish");
        WheelRollEventHolder.Reinstance();
    }

    /// <summary>After the mission's reward was given.</summary>
    public void GameEventTaskClaimedReward(GameTaskEventInstance task)
    {
        if (Week is not { } week) return;
        week.GameTaskCompleted(task);
        NotifyAll("OnWheelRollGameTaskClaimed", task);
    }

    /// <summary>What the player's final place brings.</summary>
    public void GetLeaderboardRewards(string leaderboardId, int leaderboardCount)
    {
        WheelRollEventHolder.OwedScores.Add(new(leaderboardId, Week?.TotalCollected ?? 0));
        ClaimRanking(leaderboardId, leaderboardCount);
    }

    void ClaimRanking(string leaderboardId, int leaderboardCount) =>
        Ranking.Claim(() => WheelRollEventHolder.OwedScores, leaderboardId, leaderboardCount, ClaimLeaderboardRewards);

    public void ClaimLeaderboardRewards(List<LeaderboardPlayer> players) => Ranking.Pay(players,
        place => WheelRollEventRepository.Instance.GetFirst()!.GetLeaderboardRewards(place),
        (place, rewards) => NotifyAll("OnClaimLeaderboardRewards", place, rewards, RankingTitle));

    /// <summary>Whoever asks has looked at the limit.</summary>
    public void BuyShopOffer(WheelRollEventShopOffer offer)
    {
        if (!CurrenciesController.Instance.Take(offer.ShopPrice)) return;
        CurrenciesController.Instance.FleshCurrency(WheelRollEvent.ShopCurrencyId);
        WheelRollEventHolder.BuyOffer(offer);
        offer.ClaimRewards();
        NotifyAll("OnWheelRollShopOfferBought", offer);
    }

    /// <summary>Whoever asks has paid for it.</summary>
    public void RefreshShop()
    {
        if (Week is not { } week) return;
        week.RefreshShop();
        NotifyAll("OnWheelRollShopOffersRefreshed");
    }
}
