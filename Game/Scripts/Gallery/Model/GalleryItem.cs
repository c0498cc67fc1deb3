namespace NSGallery.Model;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A picture to collect, known by what it was given for: a story, a message, an act of a show.</summary>
public sealed class GalleryItem : Model
{
    public string storyId = "";
    [SpriteId] public string thumbnailPath = "";
    [Loaded(typeof(Sprite), typeof(SceneObject))] public string assetPath = "";
    [TextKey] public string type = "";
    /// <summary>What the scene's animator plays.</summary>
    public string idleTrigger = "", tapTrigger = "";
    public Vector2 position;

    public override string GetID() => storyId;
    public string ThumbnailPath => thumbnailPath;
    public string AssetPath => assetPath;
    public string Type => type;
    public string IdleTrigger => idleTrigger;
    public string TapTrigger => tapTrigger;
    public Vector2 Position => position;
}
