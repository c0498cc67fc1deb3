namespace NSCraft.Save;

using NSCopperKettle.Base;

/// <summary>Crafting slots, recipes and what is being made.</summary>
public sealed class Craft
{
    [Saved] int slotCount;

    public int SlotCount => slotCount;
    public void AddSlotCount() => slotCount++;
    public BlueprintHolder? GetBlueprintHolder(string id) => null;
}

public sealed class BlueprintHolder : Model
{
    [Saved] string id = "";
    public override string GetID() => id;
}
