namespace NSGallery;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class GalleryController : MonoController<GalleryController>
{
    public void AddGalleryItem(string galleryItemId)
    {
        Profile.Instance.ProfileData!.GalleryHolder.AddGalleryItem(galleryItemId);
        NotifyAll("OnAddGalleryItem", galleryItemId);
    }
}
