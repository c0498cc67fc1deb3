namespace NSGallery.View;

using NSCopperKettle.Base;

/// <summary>A picture with round corners. Without one it is an empty frame.</summary>
public sealed class GalleryPicture : UIView
{
    [Authored] Image thumbnail;

    public void Setup(string? spriteId)
    {
        thumbnail.Object.SetActive(spriteId != null);
        if (spriteId != null) thumbnail.LoadSprite(spriteId);
    }
}
