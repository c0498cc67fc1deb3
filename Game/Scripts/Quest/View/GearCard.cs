namespace NSQuest.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSCraft.Save;
using NSQuest.Model;
using NSQuest.Save;

/// <summary>One of a heroine's places for gear: what she wears there, or what could be worn.</summary>
public sealed class GearCard : UIView
{
    [Authored] SceneObject empty, gear, upgrade;
    [Authored] GearTypeView gearTypeView;
    [Authored] GearFace face;
    [Authored] Label slotName;
    [Authored] Button button;
    readonly List<GearTypeView> gearTypes = [];

    public ListListModelString Slot { get; private set; } = null!;

    public void Setup(QuestHero hero, ListListModelString slot, bool isAtHome)
    {
        Slot = slot;
        slotName.SetLocalize(slot.GetID());
        var worn = hero.Worn(slot);
        empty.SetActive(worn == null);
        gear.SetActive(worn != null);
        button.Interactable = isAtHome;
        upgrade.SetActive(isAtHome && hero.CanUpgrade(slot));
        if (worn != null) face.Setup(slot, worn);
        else Fill(gearTypeView, gearTypes, slot.List.SelectMany(list => list.List, (list, type) => (list.GetID(), type)), (view, row) => view.Setup(row.Item1, row.type));
    }

    void OnTap() => Object.InParents<EquipHero>()!.OpenChangeEquipment(Slot);
}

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
        breakingChance.Text = QuestSystemRepository.Instance.QuestSystem.GetGearBreakingPercentage(breakingClass, item).ToString("0.#", CultureInfo.InvariantCulture) + "%";
    }
}

/// <summary>A type of goods that can be worn somewhere, and how easily it breaks there.</summary>
public sealed class GearTypeView : UIView
{
    [Authored] Image breakingChance, gearType;

    public void Setup(string breakingChanceId, string gearTypeId)
    {
        breakingChance.LoadSprite(breakingChanceId);
        gearType.LoadSprite(gearTypeId);
    }
}
