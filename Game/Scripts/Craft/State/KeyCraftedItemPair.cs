namespace NSCraft.Save;

using NSCopperKettle.Model;

/// <summary>A place and the piece on it.</summary>
public sealed class KeyCraftedItemPair : Pair<CraftedItem>
{
    public KeyCraftedItemPair() { }
    public KeyCraftedItemPair(string id, CraftedItem value) : base(id, value) { }
}
