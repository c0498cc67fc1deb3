namespace NSGallery.Save;

/// <summary>Pictures the player has been given.</summary>
public sealed class GalleryHolder
{
    [Saved] List<string> galleryItems = [];

    public List<string> GalleryItems => [.. galleryItems];
    public void AddGalleryItem(string id) => galleryItems.AddUnique(id);
}
