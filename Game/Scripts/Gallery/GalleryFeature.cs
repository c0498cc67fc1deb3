namespace NSCopperKettle.Start;

using NSGallery;

static class GalleryFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(GalleryItemRepository), typeof(GalleryGroupRepository)],
        Controllers = [typeof(GalleryController)],
        Views = [(ScreenLayer.Panels, "GalleryPanel")],
    };
}
