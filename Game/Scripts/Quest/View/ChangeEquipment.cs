namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSInventory;
using NSQuest.Save;

/// <summary>What fits one of her places. What she wears comes first.</summary>
public sealed class ChangeEquipment : UIView
{
    [Authored] ScrollView items;
    [Authored] GearCardItem gearCard;
    [Authored] Label titleText, sortText, nothing;
    readonly List<GearCardItem> gearCards = [];
    QuestHero questHero = null!;
    ListListModelString slotModel = null!;
    bool sortsByPower;

    protected override void WhenCreated() => QuestController.Instance.Attach(this);

    public void Open(QuestHero hero, ListListModelString slot)
    {
        Show();
        (questHero, slotModel) = (hero, slot);
        titleText.SetLocalize(slot.GetID());
        ShowItems();
        items.VerticalPosition = 1;
    }

    void ShowItems()
    {
        sortText.SetLocalize(sortsByPower ? "SortByPower" : "SortByFavorites");
        var worn = questHero.Worn(slotModel);
        var fitting = InventoryController.Instance.CraftedItems.GetAllStacks().Where(stack => stack.Amount > 0).Select(stack => stack.Item)
            .Where(item => item != worn && questHero.CanWear(item, slotModel));
        CraftedItem[] all = [.. worn == null ? [] : new[] { worn }, .. Sorted(fitting)];
        Fill(gearCard, gearCards, all, (card, item) => card.Setup(questHero, item, slotModel, item == worn));
        nothing.SetLocalize("GearNothing", $"{questHero.Level.MaxGearTear}");
        nothing.Object.SetActive(all.Length == 0);
    }

    /// <summary>The first list of types breaks least.</summary>
    IEnumerable<CraftedItem> Sorted(IEnumerable<CraftedItem> items)
    {
        var byPower = items.OrderByDescending(item => item.Power);
        return sortsByPower ? byPower : byPower.OrderBy(item => slotModel.List.FindIndex(list => list.List.Contains(item.Blueprint.Type)));
    }

    void OnTapSort()
    {
        sortsByPower = !sortsByPower;
        ShowItems();
    }

    void OnTapCraft()
    {
        Hide();
        UIController.Instance.ShowMainScreen();
        CraftController.Instance.OpenCraftPanel(slotModel.List[0].List[0]);
    }

    [ObserverMethod] void OnHeroEquipCraftedItem(QuestHero hero) => Hide();

    [ObserverMethod]
    void OnHeroUnequpCraftedItem(QuestHero hero)
    {
        if (!Object.ActiveSelf) return;
        // Another piece comes under the pointer: a double click would put it on.
        Pointer.Renewed(Object);
        ShowItems();
    }
}
