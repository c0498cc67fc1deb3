/*
 * Supplies the shared ranking window and its cards with the data of the running pie event, looked
 * up anew at each access through Running. Without an event the id and end are null, count and
 * score are 0, the card lists are empty, and Remember does nothing.
 */
namespace NSCardFlipEvent.View;

using NSCardFlipEvent.Save;
using NSCopperKettle.Model;
using NSFairs.View;
using NSReward.Model;
using NSServer.Model;

public sealed class CardFlipLeaderboard : RankingWindow<CardFlipLeaderboardCard>
{
    internal static CardFlipFreeEventInstance? Running => CardFlipEventController.Instance.CardFlipEventHolder.CardFlipFreeEventInstance;

    protected override string? LeaderboardId => Running?.LeaderboardId;
    protected override int LeaderboardCount => Running?.CardFlipFreeEvent.LeaderboardCount ?? 0;
    protected override long Score => Running?.Score ?? 0;
    protected override Timer? End => Running?.Timer;
    protected override void Remember(List<LeaderboardPlayer> players) => Running?.UpdateLeaderboardCache(players);
}

public sealed class CardFlipLeaderboardCard : RankingCard
{
    protected override List<string> SeenBefore => CardFlipLeaderboard.Running?.LeaderboardCache ?? [];
    protected override List<Reward> RewardsOf(int place) => CardFlipLeaderboard.Running?.CardFlipFreeEvent.GetLeaderboardRewards(place) ?? [];
}
