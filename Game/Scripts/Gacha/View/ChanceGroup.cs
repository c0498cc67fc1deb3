/*
 * One stretch of the chance bar, whose length, color and words come from a group of rewards and
 * its part of the whole.
 */
namespace NSGacha.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCustomer;
using NSReward.Model;

/// <summary>A part of the bar that shows how a banner's rewards are shared out: as long as it is likely.</summary>
public sealed class ChanceGroup : UIView
{
    [Authored] Image ground;
    [Authored] Label groupText;

    public void Setup(WeightRewards<WeightReward> group, double part)
    {
        Show();
        Object.GetOrAdd<LayoutElement>().Grow = (float)part;
        // Only shards count here; a group without them is shown as supplies, in teal.
        var heroines = group.Rewards.Select(row => Property.CreateInstance<Reward>(row.Reward)).OfType<ShardReward>().Select(reward => reward.CustomerId).ToArray();
        // The first heroine speaks for the group, so its color is right only if all in it share a
        // rarity.
        var rarity = heroines.Length == 0 ? "" : WishHead.RarityOf(heroines[0]);
        ground.Color = Theme.Current.Colour(rarity switch { "exotic" => "crystal", "gold" => "gold", "silver" => "silver", _ => "teal" });
        groupText.Color = Theme.Current.Colour(rarity is "gold" or "silver" ? "ink" : "cream");
        var key = heroines.Length switch { 0 => "Supplies", 1 => heroines[0], _ => CustomersRepository.Instance.GetByID(heroines[0])!.Rarity };
        // Rounded to whole percents, with halves to the even number: 0.125 is shown as 12, and
        // 0.004 as 0.
        groupText.SetLocalize(() => $"{LocalizationRepository.GetText(key)} {LocalizationRepository.GetText("Percent", $"{Math.Round(part * 100)}")}");
    }
}
