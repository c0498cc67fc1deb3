namespace NSCraft.Save;

using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft.Model;

/// <summary>The workbench: its places, what runs on them, and the blueprints the player knows.</summary>
public sealed class Craft
{
    [Saved] int slotCount;
    [Saved] List<CraftedBlueprint> craftedBlueprints = [];
    /// <summary>Researched: these can be crafted. The last one researched or crafted comes first.</summary>
    [Saved] List<BlueprintHolder> blueprints = [];
    /// <summary>The player has heard of these.</summary>
    [Saved] List<string> discoveredBlueprints = [];
    [Saved] List<string> bookmarks = [];
    /// <summary>Finished, but the player hasn't yet decided about better quality.</summary>
    [Saved] List<CraftedItem> pendingMasterpieces = [];

    public int SlotCount => slotCount;
    public int FreeSlotCount => slotCount - CraftedBlueprints.Count;
    public Slot? NextCraftingSlot => CraftingSlotRepository.Instance.GetByID($"{slotCount + 1}");
    public bool IsMaxSlotsCount => NextCraftingSlot == null;
    public void AddSlotCount() => slotCount++;

    public bool IsWorking => CraftedBlueprints.Exists(crafted => !crafted.IsCompleted);
    public List<CraftedBlueprint> CraftedBlueprints => craftedBlueprints.FindAll(crafted => crafted.CraftedItem.IsKnown);
    public List<BlueprintHolder> Blueprints => blueprints.FindAll(holder => holder.IsKnown);
    public List<string> DiscoveredBlueprints => discoveredBlueprints.FindAll(id => BlueprintRepository.Instance.GetByID(id) != null);

    /// <summary>None unless it was researched.</summary>
    public BlueprintHolder? GetBlueprintHolder(string id) => blueprints.Find(holder => holder.GetID() == id && holder.IsKnown);

    public void AddNewBlueprintHolder(Blueprint blueprint)
    {
        blueprints.Insert(0, new BlueprintHolder(blueprint));
        discoveredBlueprints.Remove(blueprint.GetID());
    }

    /// <summary>What it will be is decided now.</summary>
    public CraftedBlueprint CraftBlueprint(BlueprintHolder holder)
    {
        var quality = BlueprintQualityRepository.Instance.GetQuality(holder.GetQualityChanceBonus());
        var crafted = new CraftedBlueprint(new CraftedItem(holder.Blueprint, quality), holder.GetCraftingTime());
        craftedBlueprints.Add(crafted);
        blueprints.Remove(holder);
        blueprints.Insert(0, holder);
        return crafted;
    }

    public void PickUp(CraftedBlueprint crafted)
    {
        craftedBlueprints.Remove(crafted);
        GetBlueprintHolder(crafted.CraftedItem.Id)?.AddCraftCount();
    }

    public bool DiscoverBlueprint(string id) => discoveredBlueprints.AddUnique(id);

    public void BookmarkBlueprint(Blueprint blueprint, bool on)
    {
        if (on) bookmarks.AddUnique(blueprint.GetID());
        else bookmarks.Remove(blueprint.GetID());
    }

    public bool IsInBookmarks(string id) => bookmarks.Contains(id);

    // ---- masterpieces on offer, each for itself: two equal ones are two

    public void OfferMasterpiece(CraftedItem item)
    {
        if (!pendingMasterpieces.Exists(offered => ReferenceEquals(offered, item))) pendingMasterpieces.Add(item);
    }

    public void MasterpieceTaken(CraftedItem item) => pendingMasterpieces.RemoveAll(offered => ReferenceEquals(offered, item));

    /// <summary>Those that the player never answered to.</summary>
    public List<CraftedItem> TakePendingMasterpieces()
    {
        var left = pendingMasterpieces;
        pendingMasterpieces = [];
        return left;
    }

    public void Reinstance()
    {
        foreach (var crafted in CraftedBlueprints) crafted.Reinstance();
        // A milestone may reveal more than it did on the day it was reached.
        foreach (var found in Blueprints.SelectMany(holder => holder.GetLevelEffects<DiscoverBlueprint>())) CraftController.Instance.DiscoverBlueprint(found.BlueprintId);
    }
}
