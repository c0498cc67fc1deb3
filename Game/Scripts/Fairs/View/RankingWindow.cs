namespace NSFairs.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSServer;
using NSServer.Model;

/// <summary>The ranking of a fair, with the player's own place always in view.</summary>
public abstract class RankingWindow<TCard> : UIView where TCard : RankingCard
{
    [Authored] TCard leaderboardCard, playersLeaderboardCard;
    [Authored] TimerTextView time;
    [Authored] ScrollView scroll;
    /// <summary>So long the server isn't asked again.</summary>
    [Authored] int coolDownSeconds = 30;
    readonly List<TCard> cards = [];
    (string Board, long Score, List<LeaderboardPlayer> Players)? known;
    int timesShown;

    /// <summary>None between two fairs.</summary>
    protected abstract string? LeaderboardId { get; }
    protected abstract int LeaderboardCount { get; }
    /// <summary>The player's own: once it changes, what is known is old.</summary>
    protected abstract long Score { get; }
    protected abstract Timer? End { get; }
    /// <summary>The player has seen who stands where.</summary>
    protected abstract void Remember(List<LeaderboardPlayer> players);

    public override void Show()
    {
        base.Show();
        foreach (var card in cards) card.Hide();
        playersLeaderboardCard.Hide();
        if (End is { } end) time.Setup(end);
        scroll.VerticalPosition = 1;
        var opened = ++timesShown;
        Ask(players =>
        {
            if (IsAwaited()) FillLeaderboard(players);
        }, () =>
        {
            if (!IsAwaited()) return;
            Hide();
            InfoText.Instance.RefuseLocalized("RankingAway");
        });

        // Whoever has closed it meanwhile, or opened it again, waits for no old answer.
        bool IsAwaited() => Object.Active && opened == timesShown;
    }

    /// <summary>Tells the player's place, from 1, as soon as it is known.</summary>
    public void AskPlace(Action<int> tell)
    {
        known = null;
        Ask(players =>
        {
            if (players.FindIndex(Ranking.IsMe) is >= 0 and var place) tell(place + 1);
        }, () => { });
    }

    void Ask(Action<List<LeaderboardPlayer>> answer, Action failed)
    {
        var score = Score;
        if (LeaderboardId is not { } board) failed();
        else if (known is { } before && before.Board == board && before.Score == Score) answer(before.Players);
        else
            Server.Instance.GetPlayersLeaderboard(board, LeaderboardCount, players =>
            {
                if (!IsAlive) return;
                var sorted = Ranking.Sort(players);
                known = (board, score, sorted);
                Timer.For(TimeSpan.FromSeconds(coolDownSeconds)).Task!.Then(() => known = null);
                answer(sorted);
            }, _ => failed());
    }

    public void FillLeaderboard(List<LeaderboardPlayer> players)
    {
        foreach (var card in cards) card.Hide();
        for (var i = 0; i < players.Count; i++)
        {
            var isMe = Ranking.IsMe(players[i]);
            var ground = i < 3 ? $"{i + 1}_place_bg" : isMe ? "player_place_bg" : "other_players_place_bg";
            GetOrCreateItem(leaderboardCard, cards).Setup(players[i], i, ground);
            if (isMe) playersLeaderboardCard.Setup(players[i], i, "player_place_bg");
        }
        // Now that every card was compared with the order before.
        Remember(players);
    }

    void OnTapClose() => Hide();
}
