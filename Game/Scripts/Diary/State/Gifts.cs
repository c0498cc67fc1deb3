namespace NSDiary.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSDiary.Model;

/// <summary>Gifts the player holds.</summary>
public sealed class Gifts : Storage<GiftInstanceBag, GiftInstanceStack, GiftInstance>
{
    protected override bool IsKnown(GiftInstanceStack stack) => GiftRepository.Instance.GetByID(stack.Item.GetID()) != null;
}

public sealed class GiftInstance : Model
{
    [Saved] string id = "";

    GiftInstance() { }
    public GiftInstance(Gift gift) => id = gift.GetID();

    public override string GetID() => id;
    public Gift Gift => GiftRepository.Instance.GetByID(id)!;
}

public sealed class GiftInstanceStack : Stack<GiftInstance, GiftInstanceStack>;
public sealed class GiftInstanceBag : Bag<GiftInstanceStack, GiftInstance, GiftInstanceBag>;
