namespace NSInventory.View;

using NSCopperKettle.Base;
using NSRack;
using NSTrunk;

public sealed class RacksWindow : UIView
{
    [Authored] RackItem rackItem;
    [Authored] TrunkItem trunkItem;
    readonly List<RackItem> rackItems = [];
    readonly List<TrunkItem> trunkItems = [];

    public override void Show()
    {
        base.Show();
        Fill(rackItem, rackItems, RackRepository.Instance.GetAll(row => row.InShopCount < row.MaxCount), (card, row) => card.Setup(row));
        Fill(trunkItem, trunkItems, TrunkRepository.Instance.GetAll(row => row.InShopCount < row.MaxCount), (card, row) => card.Setup(row));
    }
}
