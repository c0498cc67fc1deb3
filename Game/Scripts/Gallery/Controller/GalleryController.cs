namespace NSGallery;

using NSCopperKettle.Base;
using NSCopperKettle.Save;

public sealed class GalleryController : MonoController<GalleryController>
{
    public void AddGalleryItem(string galleryItemId)
    {
        Profile.Instance.ProfileData!.GalleryHolder.AddGalleryItem(galleryItemId);
        NotifyAll("OnAddGalleryItem", galleryItemId);
    }
}
