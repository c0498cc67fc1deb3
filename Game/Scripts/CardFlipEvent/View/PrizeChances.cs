/*
 * Builds the tables of prize chances that both event panels pass to their chances window. Each
 * column pairs a heading with the weights of one step, and PrizeChance.Of turns those weights and
 * the ball rewards into the table's rows.
 */
namespace NSCardFlipEvent.View;

using NSCardFlipEvent.Model;
using NSCopperKettle.Model;
using NSFairs.Model;

/// <summary>A column for each stretch of steps with the same chances.</summary>
static class LanternChances
{
    public static ChanceTable Of(CardFlipEvent row)
    {
        List<ChanceStage> stages = [];
        List<List<KeyFloatPair>> weights = [];
        for (int first = 0, next; first < row.TotalSteps; first = next)
        {
            var kinds = row.stepRewards[first].List;
            // Runs on while the weights match the first step's. For weights A, A, B it ends at 2,
            // giving a column for steps 1 to 2, then one for step 3 alone.
            for (next = first + 1; next < row.TotalSteps && AreSame(kinds, row.stepRewards[next].List); next++) { }
            weights.Add(kinds);
            stages.Add(next == first + 1 ? new("", "ChanceStep", $"{next}") : new("", "ChanceSteps", $"{first + 1}", $"{next}"));
        }
        return new(stages, PrizeChance.Of(weights, row.ballRewards), "LanternChancesHint");
    }

    /// <summary>
    /// Compares the weights in order and leaves the keys out, so the same weights in another order
    /// count as different.
    /// </summary>
    static bool AreSame(List<KeyFloatPair> a, List<KeyFloatPair> b) => a.Select(kind => kind.Value).SequenceEqual(b.Select(kind => kind.Value));
}

/// <summary>A column for each round.</summary>
static class PieChances
{
    /// <summary>
    /// Each entry of Tables is the index of a step, whose weights and closed picture stand for the
    /// whole round.
    /// </summary>
    public static ChanceTable Of(CardFlipFreeEvent row) => new(
        [.. row.Tables.Select((first, i) => new ChanceStage(row.GetBallImageId(first) + "_closed", "PieRound", $"{i + 1}"))],
        PrizeChance.Of([.. row.Tables.Select(first => row.stepRewards[first].List)], row.ballRewards), "PieChancesHint");
}
