namespace NSCopperKettle;

using NSCopperKettle.Repository;
using NSServer;

/// <summary>How every feature puts a picture on an image: by its sprite id.</summary>
public static class ImageExtension
{
    public static void LoadSprite(this Image? image, string? spriteId) => SpriteRepository.Instance.LoadSpriteOnImage(spriteId, image);
    public static void LoadSprite(this MapSprite? renderer, string? spriteId) =>
        SpriteRepository.Instance.LoadSpriteOnSpriteRenderer(spriteId, renderer);

    /// <summary>A picture of the content server.</summary>
    public static void LoadTexture(this RawImage? image, string textureId)
    {
        if (image == null) return;
        if (image.Texture?.Name == textureId) ServerPictures.Stay(image);
        else ServerController.Instance.LoadTextureOnRawImage(textureId, image);
    }
}
