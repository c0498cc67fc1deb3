namespace NSWheelRollEvent.View;

using NSCopperKettle.Model;
using NSFairs.View;
using NSReward.Model;
using NSServer.Model;
using NSWheelRollEvent.Save;

public sealed class WheelRollEventLeaderboard : RankingWindow<WheelRollEventLeaderboardCard>
{
    internal static WheelRollEventInstance? Week => WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance;

    protected override string? LeaderboardId => Week?.LeaderboardId;
    protected override int LeaderboardCount => Week?.LeaderboardCount ?? 30;
    protected override long Score => Week?.TotalCollected ?? 0;
    protected override Timer? End => Week?.Timer;
    protected override void Remember(List<LeaderboardPlayer> players) => Week?.UpdateLeaderboardCache(players);
}

public sealed class WheelRollEventLeaderboardCard : RankingCard
{
    protected override List<string> SeenBefore => WheelRollEventLeaderboard.Week?.LeaderboardCache ?? [];
    protected override List<Reward> RewardsOf(int place) => WheelRollEventLeaderboard.Week?.WheelRollEvent.GetLeaderboardRewards(place) ?? [];
}
