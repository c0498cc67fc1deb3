namespace NSFairs;

using NSCopperKettle.Model;
using NSReward.Model;
using NSServer;
using NSServer.Model;

/// <summary>The weekly rankings, as the server keeps them.</summary>
static class Ranking
{
    const float SecondsToNextTry = 30;

    public static bool IsMe(LeaderboardPlayer player) => Server.Player is { } me && player.playerId == me.GetID();

    /// <summary>The best first; equals stay as they came.</summary>
    public static List<LeaderboardPlayer> Sort(List<LeaderboardPlayer> players) => [.. players.OrderByDescending(player => player.score)];

    /// <summary>
    /// Asks for the final places. The ranking stays owed until the server has answered: it is asked again after a while, and at
    /// the next start. It may have missed the last score too, so that goes first.
    /// </summary>
    /// <param name="owed">The player's score in each ranking that hasn't paid yet.</param>
    public static void Claim(Func<List<KeyLongPair>> owed, string id, int count, Action<List<LeaderboardPlayer>> pay)
    {
        if (owed().Find(ranking => ranking.GetID() == id) is not { } mine) return;
        Server.Instance.UpdatePlayersLeaderboardScore(id, mine.Value, _ => Server.Instance.GetPlayersLeaderboard(id, count, players =>
        {
            if (owed().RemoveAll(ranking => ranking.GetID() == id) > 0) pay(players);
        }, TryLater), TryLater);

        void TryLater(string error) => TaskController.Instance.WaitFor(SecondsToNextTry).Then(() => Claim(owed, id, count, pay));
    }

    /// <summary>Tells the player's place, from 0, and gives what it brings.</summary>
    public static void Pay(List<LeaderboardPlayer> players, Func<int, List<Reward>> rewardsOf, Action<int, List<Reward>> tell)
    {
        var place = Sort(players).FindIndex(IsMe);
        if (place < 0) return;
        var rewards = rewardsOf(place);
        // First the reason: a prize may introduce somebody.
        Guard.Run(nameof(Ranking), "place", () => tell(place, rewards));
        Reward.ClaimAllWithoutInfo(rewards);
    }
}
