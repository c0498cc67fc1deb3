namespace NSRack.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSCraft.Save;
using NSRack.Save;

/// <summary>One place of a rack: with a piece on it, free, or still to be opened.</summary>
public sealed class RackContentButton : UIView
{
    [Authored] SceneObject itemGroup, plus, types, locked;
    [Authored] QualityFrame qualityFrame;
    [Authored] Label tierText, stageText;
    [Authored] Image typeImage;
    readonly List<Image> typeImages = [];
    RackInstance rack = null!;
    ListModelString place = null!;
    KeyCraftedItemPair? slot;
    bool showsTypes;

    protected override void WhenCreated() => RackController.Instance.Attach(this);

    /// <param name="showsTypes">For a rack whose places don't all take the same.</param>
    public void SetActive(RackInstance rack, KeyCraftedItemPair? slot, ListModelString place, bool showsTypes)
    {
        (this.rack, this.place, this.showsTypes) = (rack, place, showsTypes);
        Show(isOpen: true);
        Show(slot);
    }

    /// <param name="stage">Opens it.</param>
    public void SetInactive(RackInstance rack, ListModelString place, int stage)
    {
        (this.rack, this.place) = (rack, place);
        Show(isOpen: false);
        stageText.SetLocalize("RackStageOf", $"{stage}");
        foreach (var part in (SceneObject[])[itemGroup, plus, types]) part.SetActive(false);
    }

    void Show(bool isOpen)
    {
        Show();
        var button = Require<Button>();
        button.Interactable = isOpen;
        ((Image)button.Target!).Sprite = Sprites.Find(isOpen ? "card" : "card-locked");
        locked.SetActive(!isOpen);
    }

    void Show(KeyCraftedItemPair? slot)
    {
        this.slot = slot;
        itemGroup.SetActive(slot != null);
        plus.SetActive(slot == null && !showsTypes);
        types.SetActive(slot == null && showsTypes);
        if (slot != null)
        {
            qualityFrame.Setup(slot.Value.Id, slot.Value.Quality);
            tierText.SetLocalize("TierOf", $"{slot.Value.Blueprint.Tier}");
        }
        else if (showsTypes) Fill(typeImage, typeImages, place.List, (image, type) => image.LoadSprite(type + " Black"));
    }

    void OnTap()
    {
        if (slot == null) RackController.Instance.OpenRackContentInventory(place);
        else
        {
            RackController.Instance.RemoveFromRack(rack, slot);
            // The place is free now: a double click isn't meant to fill it.
            Pointer.Renewed(Object);
        }
    }

    /// <summary>Also while the goods to choose from hide all places.</summary>
    bool IsHere(RackInstance other, KeyCraftedItemPair changed) => Object.ActiveSelf && other == rack && changed.GetID() == place.GetID();

    [ObserverMethod]
    void OnRemoveFromRack(RackInstance other, KeyCraftedItemPair removed)
    {
        if (IsHere(other, removed)) Show((KeyCraftedItemPair?)null);
    }

    [ObserverMethod]
    void OnPutOnRack(RackInstance other, KeyCraftedItemPair put)
    {
        if (IsHere(other, put)) Show(put);
    }
}
