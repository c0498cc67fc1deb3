namespace NSGallery.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class GalleryItem : Model
{
    public string id = "", thumbnailPath = "", type = "";
    public override string GetID() => id;
}
