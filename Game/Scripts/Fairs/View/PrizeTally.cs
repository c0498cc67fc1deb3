namespace NSFairs.View;

using System.Numerics;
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
        var picture = added.Picture.Transform;
        var scale = picture.LocalScale;
        picture.TweenScale(scale * 1.2f, 0.2f).OwnedBy(added).OnComplete(() => picture.TweenScale(scale, 0.2f).OwnedBy(added));
        // Counted from the middle of its frame, which gets its size only when the row is laid out.
        var (rect, middle) = (added.Picture.Rect, added.Picture.Rect.AnchoredPosition);
        Tween.Float(added, 0, 1, 0.4f, t => rect.AnchoredPosition = middle + new Vector2(0, 200 * t * (1 - t)));
        return added;
    }
}
