namespace NSGallery;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSGallery.Save;

public sealed class GalleryController : MonoController<GalleryController>
{
    public GalleryHolder GalleryHolder => Profile.Instance.ProfileData!.GalleryHolder;

    public void OpenGallery() => NotifyAll("OnOpenGallery");

    public void AddGalleryItem(string galleryItemId)
    {
        GalleryHolder.AddGalleryItem(galleryItemId);
        NotifyAll("OnAddGalleryItem", galleryItemId);
    }
}
