namespace NSCopperKettle.Start;

using NSGallery;

static class GalleryScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(GalleryItemRepository)],
        Controllers = [typeof(GalleryController)],
    };
}
