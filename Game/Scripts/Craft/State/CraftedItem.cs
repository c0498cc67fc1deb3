namespace NSCraft.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>One unit of a recipe's goods in one quality. Both together are its identity.</summary>
public sealed class CraftedItem : Model
{
    public const string BasicQuality = "Basic";

    [Saved] string id = "";
    [Saved] string quality = "";

    CraftedItem() { }

    public CraftedItem(string id, string quality)
    {
        this.id = id;
        this.quality = quality;
    }

    public string Id => id;
    public string Quality => quality;
    public override string GetID() => $"{id} {quality}";
}

public sealed class CraftedItemStack : Stack<CraftedItem, CraftedItemStack>;
public sealed class CraftedItemBag : Bag<CraftedItemStack, CraftedItem, CraftedItemBag>;
