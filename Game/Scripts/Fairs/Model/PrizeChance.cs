namespace NSFairs.Model;

using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>How often something comes, at each stage of an event.</summary>
public sealed record PrizeChance(Reward Reward, int Least, int Most, float[] Chances)
{
    /// <summary>Straight from the tables, so that what players read is what is drawn.</summary>
    /// <param name="stages">The weights of the kinds at each stage.</param>
    public static List<PrizeChance> Of(List<List<KeyFloatPair>> stages, IReadOnlyList<WeightRewards<WeightReward>> kinds)
    {
        List<PrizeChance> result = [];
        foreach (var kind in kinds)
            foreach (var row in kind.rewards)
            {
                var reward = Property.CreateInstance<Reward>(row.Reward)!;
                var amount = reward.GetRewardAmount();
                var known = result.FindIndex(chance => chance.Reward.GetSpriteId() == reward.GetSpriteId());
                if (known < 0)
                {
                    known = result.Count;
                    result.Add(new(reward, amount, amount, new float[stages.Count]));
                }
                // The largest gives its name: of many one speaks in the plural.
                if (amount > result[known].Most) result[known] = result[known] with { Reward = reward, Most = amount };
                var chance = result[known] = result[known] with { Least = Math.Min(result[known].Least, amount) };
                var share = row.Percentage / kind.rewards.Sum(other => other.Percentage);
                for (var stage = 0; stage < stages.Count; stage++)
                    chance.Chances[stage] += share * stages[stage].Where(weight => weight.GetID() == kind.GetID()).Sum(weight => weight.Value) / stages[stage].Sum(weight => weight.Value);
            }
        return result;
    }
}

/// <summary>A stage of an event with its own chances: a picture, and words about it.</summary>
public sealed record ChanceStage(string Sprite, string Key, params string[] Args);

public sealed record ChanceTable(List<ChanceStage> Stages, List<PrizeChance> Prizes, string Hint);
