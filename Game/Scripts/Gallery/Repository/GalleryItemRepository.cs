namespace NSGallery;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSGallery.Model;

public sealed class GalleryItemRepository : JsonRepository<GalleryItemRepository, GalleryItem>
{
    protected override string JsonFile() => "Gallery/GalleryItem.json";
}
