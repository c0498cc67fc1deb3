namespace NSDateEvent.View;

using NSCopperKettle.Base;
using NSGallery;
using NSGallery.Model;
using NSGallery.View;

/// <summary>A picture to win. It can be looked at before.</summary>
public sealed class DateEventGalleryItem : UIView
{
    [Authored] GalleryPicture galleryItemCard;
    [Authored] SceneObject lockObject;
    GalleryItem? galleryItem;

    protected override void WhenCreated() => GalleryController.Instance.Attach(this);

    public void Setup(GalleryItem item)
    {
        galleryItem = item;
        galleryItemCard.Setup(item.ThumbnailPath);
        lockObject.SetActive(!GalleryController.Instance.GalleryHolder.GalleryItems.Contains(item.GetID()));
    }

    [ObserverMethod]
    void OnAddGalleryItem(string galleryItemId)
    {
        if (galleryItemId == galleryItem?.GetID()) lockObject.SetActive(false);
    }

    void OnTap() => DateEventController.Instance.ShowDateEventGalleryItem(galleryItem!);
}
