namespace NSFairs.View;

using NSCopperKettle.Base;
using NSReward.Model;

/// <summary>All that was won so far. What looks the same is summed up.</summary>
public sealed class PrizeTally(Prize prize)
{
    readonly List<Prize> prizes = [];
    readonly Dictionary<string, (Prize Prize, long Amount)> won = [];

    public void Clear()
    {
        foreach (var old in prizes) old.Hide();
        won.Clear();
    }

    public void Show(IEnumerable<Reward> rewards)
    {
        Clear();
        foreach (var reward in rewards) Add(reward);
    }

    public Prize Add(Reward reward)
    {
        reward = reward.Given;
        var sprite = reward.GetSpriteId();
        if (!won.TryGetValue(sprite, out var sum))
        {
            sum.Prize = View.GetOrCreateItem(prize, prizes);
            sum.Prize.Show();
        }
        sum.Amount += reward.GetRewardAmount();
        won[sprite] = sum;
        sum.Prize.Setup(sprite, sum.Amount.ToFormattedString());
        return sum.Prize;
    }

    /// <summary>The same, with a jump for joy.</summary>
    public Prize AddWithBump(Reward reward)
    {
        var added = Add(reward);
        Tween.KillAll(added, complete: true);
        new Sequence(added).Append(added.Card.TweenAnchoredY(50, 0.2f)).Wait(0.2f)
            .Append(added.Card.TweenScale(1.2f, 0.2f)).Append(added.Card.TweenScale(1, 0.2f))
            .Append(added.Card.TweenAnchoredY(0, 0.2f));
        return added;
    }
}
