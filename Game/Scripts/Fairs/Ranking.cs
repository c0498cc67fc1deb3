namespace NSFairs;

using NSCopperKettle.Base;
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
    /// Gives what the player's final place brings, and tells the place, from 0. The ranking stays owed until the server has answered:
    /// it is asked again after a while, and at the next start.
    /// </summary>
    public static void Claim(Func<List<string>> owed, string id, int count, Func<int, List<Reward>> rewardsOf, Action<int, List<Reward>> tell) =>
        Server.Instance.GetPlayersLeaderboard(id, count, players =>
        {
            if (!owed().Remove(id)) return;
            var place = Sort(players).FindIndex(IsMe);
            if (place < 0) return;
            var rewards = rewardsOf(place);
            foreach (var reward in rewards) Guard.Run(reward, "prize", reward.ClaimWithoutInfo);
            tell(place, rewards);
        }, _ => TaskController.Instance.WaitFor(SecondsToNextTry).Then(() => Claim(owed, id, count, rewardsOf, tell)));
}
