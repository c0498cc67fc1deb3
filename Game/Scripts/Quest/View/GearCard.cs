namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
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
