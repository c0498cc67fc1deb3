namespace NSGallery;

using NSCopperKettle.Repository;
using NSGallery.Model;

public sealed class GalleryItemRepository : JsonRepository<GalleryItemRepository, GalleryItem>
{
    protected override string JsonFile() => "Gallery/GalleryItem.json";
}
