namespace NSRack.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Save;
using NSInventory;
using NSInventory.View;
using NSRack.Save;

/// <summary>What stands on a rack, place by place, and what could stand there instead.</summary>
public sealed class RackContentWindow : PanelView
{
    const float NotYet = 0.5f;

    [Authored] Label titleText;
    [Authored] RackPicture rackPicture;
    [Authored] Image[] stageCard, stageImage, stageMark;
    [Authored] Image typeImage;
    [Authored] SceneObject places, choice, noItems, previous, next;
    [Authored] RackContentButton rackContentButton;
    [Authored] ScrollView pieces;
    [Authored] CraftedItemView card;
    readonly List<Image> typeImages = [];
    readonly List<RackContentButton> buttons = [];
    readonly List<CraftedItemView> cards = [];
    RackInstance rack = null!;
    ListModelString freePlace = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RackController.Instance.Attach(this);
        InventoryController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenRackContentWindow(RackInstance opened)
    {
        rack = opened;
        Open();
        ShowChoice(false);
        // Not for each place: one rack is often filled from the same part of the list.
        pieces.VerticalPosition = 1;
        titleText.SetLocalize(rack.MapObjectId);
        rackPicture.Setup(rack);
        ShowStages();
        var isOnly = RackController.Instance.Racks.InShop.Count < 2;
        previous.SetActive(!isOnly);
        next.SetActive(!isOnly);
        Fill(typeImage, typeImages, rack.Rack.Slots.SelectMany(place => place.List).Distinct(), (image, type) => image.LoadSprite(type + " Black"));
        ShowPlaces();
    }

    void ShowStages()
    {
        var reached = rack.StagesId.IndexOf(rack.StageId);
        for (var i = 0; i < stageImage.Length; i++)
        {
            stageCard[i].Object.SetActive(i < rack.StagesId.Count);
            if (i >= rack.StagesId.Count) continue;
            stageImage[i].LoadSprite($"{rack.MapObjectId}_{rack.StagesId[i]}");
            stageImage[i].Color = Color.White.WithAlpha(i > reached ? NotYet : 1);
            stageCard[i].Sprite = Sprites.Find(i == reached ? "card-selected" : i > reached ? "card-locked" : "card");
            stageMark[i].Sprite = Sprites.Find(i > reached ? "lock" : "check");
        }
    }

    void ShowPlaces()
    {
        var (all, open) = (rack.Rack.Slots, rack.CurrentSlots.Count);
        var isMixed = all.Select(place => string.Join(',', place.List.Order())).Distinct().Skip(1).Any();
        Fill(rackContentButton, buttons, all.Index(), (button, at) =>
        {
            var place = at.Item;
            if (at.Index < open) button.SetActive(rack, rack.Slots.Find(slot => slot.GetID() == place.GetID()), place, isMixed);
            else button.SetInactive(rack, place, Array.FindIndex(rack.Rack.stages, stage => stage.slots.Contains(place)) + 1);
        });
    }

    void Step(int by)
    {
        var all = RackController.Instance.Racks.InShop;
        OnOpenRackContentWindow(all[(all.IndexOf(rack) + by + all.Count) % all.Count]);
    }

    void OnTapNext() => Step(1);
    void OnTapPrevious() => Step(-1);

    // ---- for a free place

    void ShowChoice(bool shown)
    {
        choice.SetActive(shown);
        places.SetActive(!shown);
    }

    void OnTapBack() => ShowChoice(false);

    [ObserverMethod]
    void OnOpenRackContentInventory(ListModelString place)
    {
        freePlace = place;
        ShowChoice(true);
        FillChoice();
    }

    void FillChoice()
    {
        if (!IsOpen || !choice.ActiveSelf) return;
        var fitting = RackController.Instance.GetAvailableCraftedItems().Where(item => freePlace.List.Contains(item.Blueprint.Type))
            .GroupBy(item => item).Select(same => CraftedItemStack.NewInstance(same.Key, same.Count())).ToArray();
        noItems.SetActive(fitting.Length == 0);
        Fill(card, cards, fitting, (view, stack) =>
            view.Setup(stack, () => RackController.Instance.PutOnRack(rack, new KeyCraftedItemPair(freePlace.GetID(), stack.Item))));
    }

    // The store changes under the list: cards can be locked, and their goods taken apart.
    [ObserverMethod] void OnLockCraftedItem(CraftedItem item) => FillChoice();
    [ObserverMethod] void OnUnlockCraftedItem(CraftedItem item) => FillChoice();
    [ObserverMethod] void OnPutCraftedItems(CraftedItem item, long amount) => FillChoice();
    [ObserverMethod] void OnTakeCraftedItems(CraftedItem item, long amount) => FillChoice();

    [ObserverMethod]
    void OnPutOnRack(RackInstance changed, KeyCraftedItemPair slot)
    {
        ShowChoice(false);
        ShowGoods(changed);
    }

    [ObserverMethod] void OnRemoveFromRack(RackInstance changed, KeyCraftedItemPair slot) => ShowGoods(changed);

    void ShowGoods(RackInstance changed)
    {
        if (IsOpen && changed == rack) rackPicture.Setup(rack);
    }
}
