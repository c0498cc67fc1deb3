namespace NSCraft.Save;

using NSCopperKettle;
using NSCopperKettle.Base;

/// <summary>Crafting slots, recipes and what is being made.</summary>
public sealed class Craft
{
    [Saved] int slotCount;
    /// <summary>Recipes the player has heard of.</summary>
    [Saved] List<string> discoveredBlueprints = [];

    public int SlotCount => slotCount;
    public void AddSlotCount() => slotCount++;
    public void Discover(string blueprintId) => discoveredBlueprints.AddUnique(blueprintId);
    public BlueprintHolder? GetBlueprintHolder(string id) => null;
}

public sealed class BlueprintHolder : Model
{
    [Saved] string id = "";
    public override string GetID() => id;
}
