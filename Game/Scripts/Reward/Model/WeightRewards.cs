namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSReward.Model;

/// <summary>A reward with its weight; weights need not add up to anything.</summary>
public class WeightReward
{
    public float percentage;
    [KindOf<Reward>] public KeyStringPair? reward;

    public float Percentage => percentage;
    public KeyStringPair? Reward => reward;
}

/// <summary>A weighted reward with a place on the wheel.</summary>
public sealed class SlotWeightReward : WeightReward
{
    public int slot;
    [SpriteId("wheel-field-")] public string? bg;

    public int Slot => slot;
    public string? BackgroundImageName => bg;
    public Reward? RewardInstance => Property.CreateInstance<Reward>(reward);
}

/// <summary>A table to draw from.</summary>
public class WeightRewards<T> : Model where T : WeightReward
{
    public string id = "";
    public T[] rewards = [];

    public override string GetID() => id;
    public List<T> Rewards => [.. rewards];

    public KeyStringPair? GetRandomReward() => GetRandomRewardByType()?.Reward;

    public T? GetRandomRewardByType() => Weighted.Draw(rewards, row => row.Percentage);
}

public static class Weighted
{
    /// <summary>One of the rows, by weight; none of an empty list.</summary>
    public static T? Draw<T>(IReadOnlyList<T> rows, Func<T, float> weight) where T : class
    {
        // The total is summed like the running sum below, in single precision, or a draw near the top finds no row.
        var total = 0f;
        foreach (var row in rows) total += weight(row);
        var drawn = Chance.Range(0, total);
        var sum = 0f;
        foreach (var row in rows)
        {
            sum += weight(row);
            if (drawn <= sum) return row;
        }
        return null;
    }
}
