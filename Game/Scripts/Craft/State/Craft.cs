namespace NSCraft.Save;

using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft.Model;

/// <summary>The workbench: its places, what runs on them, and the blueprints the player knows.</summary>
public sealed class Craft
{
    [Saved] int slotCount;
    [Saved] List<CraftedBlueprint> craftedBlueprints = [];
    /// <summary>Researched: these can be crafted.</summary>
    [Saved] List<BlueprintHolder> blueprints = [];
    /// <summary>The player has heard of these.</summary>
    [Saved] List<string> discoveredBlueprints = [];
    [Saved] List<string> bookmarks = [];
    /// <summary>Finished, but the player hasn't yet decided about better quality.</summary>
    [Saved] List<CraftedItem> pendingMasterpieces = [];

    public int SlotCount => slotCount;
    public int FreeSlotCount => slotCount - craftedBlueprints.Count;
    public Slot? NextCraftingSlot => CraftingSlotRepository.Instance.GetAt(slotCount);
    public bool IsMaxSlotsCount => NextCraftingSlot == null;
    public void AddSlotCount() => slotCount++;

    public List<CraftedBlueprint> CraftedBlueprints => [.. craftedBlueprints];
    public List<BlueprintHolder> Blueprints => [.. blueprints];
    public List<string> DiscoveredBlueprints => [.. discoveredBlueprints];

    /// <summary>None unless it was researched.</summary>
    public BlueprintHolder? GetBlueprintHolder(string id) => blueprints.Find(holder => holder.GetID() == id);
    public void AddNewBlueprintHolder(Blueprint blueprint) => blueprints.AddUnique(new BlueprintHolder(blueprint));

    public CraftedBlueprint CraftBlueprint(BlueprintHolder holder)
    {
        var crafted = new CraftedBlueprint(new CraftedItem(holder.Blueprint, BlueprintQualityRepository.Instance.BasicQuality), holder.GetCraftingTime());
        craftedBlueprints.Add(crafted);
        return crafted;
    }

    public void PickUp(CraftedBlueprint crafted) => craftedBlueprints.Remove(crafted);
    public void DiscoverBlueprint(string id) => discoveredBlueprints.AddUnique(id);

    public void BookmarkBlueprint(Blueprint blueprint, bool on)
    {
        if (on) bookmarks.AddUnique(blueprint.GetID());
        else bookmarks.Remove(blueprint.GetID());
    }

    public bool IsInBookmarks(string id) => bookmarks.Contains(id);
    public void Reinstance() { }
}
