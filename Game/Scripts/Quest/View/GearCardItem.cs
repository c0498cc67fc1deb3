namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Save;
using NSQuest.Save;

/// <summary>A piece that fits, or the one she wears, which a tap takes off.</summary>
public sealed class GearCardItem : UIView
{
    [Authored] Image cardImage;
    [Authored] SceneObject equpiedIcon;
    [Authored] GearFace face;
    [Authored] Label itemName;
    QuestHero questHero = null!;
    ListListModelString slotModel = null!;
    bool equiped;

    public CraftedItem CraftedItem { get; private set; } = null!;

    public void Setup(QuestHero hero, CraftedItem item, ListListModelString slot, bool equiped)
    {
        (questHero, CraftedItem, slotModel, this.equiped) = (hero, item, slot, equiped);
        face.Setup(slot, item);
        face.Power.Color = Theme.Current.Colour(!equiped && item.Power > (hero.Worn(slot)?.Power ?? 0) ? "leaf-text" : "ink");
        itemName.SetLocalize(item.Id);
        equpiedIcon.SetActive(equiped);
        cardImage.Sprite = Sprites.Find(equiped ? "card-selected" : "card");
    }

    void OnTap()
    {
        if (equiped) QuestController.Instance.HeroUnequpCraftedItem(questHero, slotModel, CraftedItem);
        else QuestController.Instance.HeroEquipCraftedItem(questHero, CraftedItem, slotModel);
    }
}
