namespace NSGallery.Model;

using NSCopperKettle.Base;

public sealed class GalleryItem : Model
{
    public string id = "", thumbnailPath = "", type = "";
    public override string GetID() => id;
}
