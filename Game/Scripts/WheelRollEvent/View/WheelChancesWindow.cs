namespace NSWheelRollEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSFairs.View;
using NSReward.Model;
using NSWheelRollEvent.Model;

/// <summary>How often each field comes, as it is drawn.</summary>
public sealed class WheelChancesWindow : UIView
{
    [Authored] WheelChancesRow colour;
    readonly List<WheelChancesRow> rows = [];

    public void Setup(WheelRollEvent row)
    {
        Show();
        var all = row.wheelGroups.Sum(group => group.Value);
        var fields = row.wheelRewardsGroups.SelectMany(group =>
        {
            var share = row.wheelGroups.Where(weight => weight.GetID() == group.GetID()).Sum(weight => weight.Value) / all;
            var sum = group.rewards.Sum(reward => reward.Percentage);
            return group.rewards.Select(reward => (Field: reward, Chance: share * reward.Percentage / sum));
        });
        Fill(colour, rows, fields.GroupBy(field => field.Field.BackgroundImageName).OrderByDescending(group => group.Sum(field => field.Chance)), (view, group) => view.Setup(group.Key!, [.. group]));
    }

    void OnTapClose() => Hide();
}

/// <summary>All fields of a colour.</summary>
public sealed class WheelChancesRow : UIView
{
    [Authored] Image ground;
    [Authored] WheelChance field;
    [Authored] Label together;
    readonly List<WheelChance> fields = [];

    public void Setup(string colour, List<(SlotWeightReward Field, float Chance)> group)
    {
        ground.Color = Theme.Current.Colour(colour switch { "tide" => "#A9DAD3", "coral" => "#F7B79C", "gold" => "#FFD666", _ => "#FFF1D8" });
        Fill(field, fields, group, (view, each) => view.Setup(each.Field.RewardInstance!, each.Chance));
        together.SetLocalize(() => ChanceRow.Percent(group.Sum(each => each.Chance)));
    }
}

public sealed class WheelChance : UIView
{
    [Authored] ImageText thing;
    [Authored] Label chance;

    public void Setup(Reward reward, float chance)
    {
        thing.Setup(reward.GetRewardAmount().ToFormattedString(), reward.GetSpriteId());
        this.chance.SetLocalize(() => ChanceRow.Percent(chance));
    }
}
