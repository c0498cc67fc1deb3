namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSResourceBin;

/// <summary>Bins of the resources that the player knows.</summary>
public sealed class ResourceBinsWindow : UIView
{
    [Authored] ResourceBinItem resourceBinItem;
    readonly List<ResourceBinItem> resourceBinItems = [];

    public override void Show()
    {
        base.Show();
        foreach (var item in resourceBinItems) item.Hide();
        var known = Profile.Instance.ProfileData!.Resources;
        foreach (var row in ResourceBinRepository.Instance.GetAll())
            if (known.GetResourceInstance(row.ResourceId) != null && row.InShopCount < row.MaxCount) GetOrCreateItem(resourceBinItem, resourceBinItems).Setup(row);
    }
}
