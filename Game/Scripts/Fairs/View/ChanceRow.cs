namespace NSFairs.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSFairs.Model;
using NSReward.Model;

public sealed class ChanceRow : UIView
{
    [Authored] Image ground;
    [Authored] Prize prize;
    [Authored] Label nameText, chance;
    readonly List<Label> chances = [];

    public void Setup(PrizeChance row)
    {
        prize.Setup(row.Reward.GetSpriteId());
        nameText.SetLocalize(() => row.Most <= 1 ? PrizeName.Of(row.Reward)
            : row.Least == row.Most ? $"{PrizeName.Of(row.Reward)}, {row.Most.ToFormattedString()}"
            : LocalizationRepository.GetText("ChanceRange", PrizeName.Of(row.Reward), row.Least.ToFormattedString(), row.Most.ToFormattedString()));
        ground.Object.SetActive(row.Reward is CardFlipEventDeathCard);
        NSCopperKettle.Base.View.Fill(chance, chances, row.Chances, (label, part) => label.SetLocalize(() => Percent(part)));
    }

    public static string Percent(float part) => part <= 0 ? "–" : ((double)part).ToPercent();
}
