/*
 * Fills its cards anew at each showing and shows a text instead if no row is left.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSResourceBin;

/// <summary>Bins of the resources that the player knows.</summary>
public sealed class ResourceBinsWindow : UIView
{
    [Authored] ResourceBinItem resourceBinItem;
    [Authored] SceneObject allPlaced;
    readonly List<ResourceBinItem> resourceBinItems = [];

    public override void Show()
    {
        base.Show();
        var known = Profile.Instance.ProfileData!.Resources;
        // A row needs both: a resource that the profile has an instance of, and fewer bins in the
        // shop than its maximum.
        var rows = ResourceBinRepository.Instance.GetAll(row => known.GetResourceInstance(row.ResourceId) != null && row.InShopCount < row.MaxCount);
        Fill(resourceBinItem, resourceBinItems, rows, (card, row) => card.Setup(row));
        allPlaced.SetActive(rows.Length == 0);
    }
}
