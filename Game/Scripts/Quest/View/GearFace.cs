namespace NSQuest.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSCraft.Save;
using NSLocalization.View;
using NSQuest.Model;

/// <summary>A piece of gear with its power, and how easily it breaks in a certain place.</summary>
public sealed class GearFace : UIView
{
    [Authored] QualityFrame craftedItemQualityView;
    [Authored] Label gearLevel, power, breakingChance;
    [Authored] Image breakingIcon;

    public Label Power => power;

    public void Setup(ListListModelString slot, CraftedItem item)
    {
        craftedItemQualityView.Setup(item.Id, item.Quality);
        gearLevel.SetLocalize("TierShort", $"{item.Blueprint.Tier}");
        power.Text = item.Power.ToString(CultureInfo.InvariantCulture);
        var breakingClass = slot.BreakingClass(item.Blueprint.Type)!;
        breakingIcon.LoadSprite(breakingClass + " icon");
        breakingChance.Text = QuestSystemRepository.Instance.QuestSystem.GetGearBreakingPercentage(breakingClass, item).ToString("0.#", FontPackages.Instance.Culture) + "%";
    }
}
