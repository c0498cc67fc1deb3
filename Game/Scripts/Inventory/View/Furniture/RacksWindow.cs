/*
 * Offers racks and trunks that still have copies left to place, and shows a text instead when
 * neither kind has any.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSRack;
using NSTrunk;

public sealed class RacksWindow : UIView
{
    [Authored] RackItem rackItem;
    [Authored] TrunkItem trunkItem;
    [Authored] SceneObject allPlaced;
    readonly List<RackItem> rackItems = [];
    readonly List<TrunkItem> trunkItems = [];

    public override void Show()
    {
        base.Show();
        // With 2 of 3 in the shop a row stays, with 3 of 3 it drops out.
        var (racks, trunks) = (RackRepository.Instance.GetAll(row => row.InShopCount < row.MaxCount), TrunkRepository.Instance.GetAll(row => row.InShopCount < row.MaxCount));
        Fill(rackItem, rackItems, racks, (card, row) => card.Setup(row));
        Fill(trunkItem, trunkItems, trunks, (card, row) => card.Setup(row));
        allPlaced.SetActive(racks.Length + trunks.Length == 0);
    }
}
