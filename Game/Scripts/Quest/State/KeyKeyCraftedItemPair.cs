namespace NSQuest.Save;

using NSCopperKettle.Model;
using NSCraft.Save;

/// <summary>A heroine, one of her slots, and what lay in it.</summary>
public sealed class KeyKeyCraftedItemPair : Pair<KeyCraftedItemPair>
{
    public KeyKeyCraftedItemPair() { }
    public KeyKeyCraftedItemPair(string id, KeyCraftedItemPair value) : base(id, value) { }
}
