namespace NSGallery.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Pictures the player has been given.</summary>
public sealed class GalleryHolder
{
    [Saved] List<string> galleryItems = [];
    public void AddGalleryItem(string id) => galleryItems.AddUnique(id);
}
