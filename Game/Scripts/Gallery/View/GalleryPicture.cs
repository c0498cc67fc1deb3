namespace NSGallery.View;

using NSCopperKettle.Base;

/// <summary>A picture with round corners. One is drawn in a frame, the others follow: a full wall at once would be felt.</summary>
public sealed class GalleryPicture : UIView
{
    static long drawnIn;

    [Authored] Image thumbnail;
    string? wanted;

    /// <param name="spriteId">None leaves the frame empty.</param>
    public void Setup(string? spriteId)
    {
        if (spriteId != null && thumbnail.Object.ActiveSelf && thumbnail.Sprite?.Name == spriteId) return;
        wanted = spriteId;
        thumbnail.Object.SetActive(false);
    }

    protected override void EachFrame()
    {
        if (wanted == null || drawnIn == FrameTime.Frame) return;
        drawnIn = FrameTime.Frame;
        thumbnail.Object.SetActive(true);
        thumbnail.LoadSprite(wanted);
        if (!Renderer.IsLive)
        {
            Layout.Run();
            thumbnail.Sprite?.Prepare(thumbnail.Rect.Size);
        }
        wanted = null;
    }
}
