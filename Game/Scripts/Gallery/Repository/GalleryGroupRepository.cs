namespace NSGallery;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

public sealed class GalleryGroupRepository : JsonRepository<GalleryGroupRepository, ListModelString>
{
    protected override string JsonFile() => "Gallery/GalleryGroup.json";
}
