namespace CopperKettle.Trying;

using CopperKettle.Backend;
using NSGacha;
using NSGacha.Model;
using NSReward.Model;

/// <summary>A banner draws a group, then a reward of it. What it promises has to come that way, too.</summary>
static class WishCheck
{
    const string Path = "Gacha/Banner.json";

    public static IEnumerable<string> Mistakes(ContentSnapshot content)
    {
        if (!content.Tables.TryGetValue(Path, out var table)) return [];
        var banners = BannerRepository.Instance.GetAll();
        return banners.SelectMany((banner, row) => Of(banner, isFirst: row == 0)
            .Distinct().Select(text => $"{table.File}:{(row < table.RowLines.Count ? table.RowLines[row] : 1)}: {banner.GetID()} {text}"));
    }

    static IEnumerable<string> Of(Banner banner, bool isFirst)
    {
        if (isFirst && !(banner.IsTutorial && banner.RewardByDates.Exists(period => period.EndDate.Year >= 2100)))
            yield return "stands first, so the very first wish is made here: it needs tutorialRewards and a period without end";
        foreach (var period in banner.RewardByDates)
        {
            foreach (var weight in period.rewardGroupWeight)
                if (period.Rewards.Find(group => group.id == weight.GetID()) is not { rewards.Length: > 0 }) yield return $"has no rewards in the group '{weight.GetID()}'";
            if (period.chestRewards.Count == 0) yield return "has nothing in its chest";
            var drawn = period.Rewards.Where(group => period.rewardGroupWeight.Exists(weight => weight.GetID() == group.id && weight.Value > 0))
                .SelectMany(group => group.Rewards).Where(reward => reward.Percentage > 0).Select(reward => reward.Reward?.Value).ToHashSet();
            foreach (var promised in banner.pityRewards ?? [.. period.pityRewards])
                if (!drawn.Contains(promised.Value)) yield return $"promises '{promised.Value}', which it never gives";
            var ofOwn = period.Rewards.Count(group => group.rewards is [{ Reward: { } only }] && only.GetID() == nameof(ShardReward));
            if (ofOwn > 1) yield return "has more than one heroine with a group of her own";
        }
    }
}
