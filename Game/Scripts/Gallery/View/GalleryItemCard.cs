namespace NSGallery.View;

using NSCopperKettle.Base;
using NSGallery.Model;

/// <summary>A picture on the wall.</summary>
public sealed class GalleryItemCard : UIView
{
    [Authored] GalleryPicture picture;
    [Authored] SceneObject animationIcon;
    Action? tapAction;

    public void Setup(GalleryItem item, Action tapAction)
    {
        Show();
        this.tapAction = tapAction;
        picture.Setup(item.ThumbnailPath);
        animationIcon.SetActive(item.Type != "Photo");
    }

    void OnTap() => tapAction?.Invoke();
}
