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
        foreach (var item in rackItems) item.Hide();
        foreach (var item in trunkItems) item.Hide();
        foreach (var row in RackRepository.Instance.GetAll())
            if (row.InShopCount < row.MaxCount) GetOrCreateItem(rackItem, rackItems).Setup(row);
        foreach (var row in TrunkRepository.Instance.GetAll())
            if (row.InShopCount < row.MaxCount) GetOrCreateItem(trunkItem, trunkItems).Setup(row);
    }
}
