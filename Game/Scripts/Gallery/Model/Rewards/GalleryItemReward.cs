namespace NSReward.Model;

using NSCopperKettle.Model;
using NSGallery;
using NSGallery.Model;

[Usage("gallery item", "A picture for the gallery.")]
[Argument<GalleryItem>(0)]
public sealed class GalleryItemReward(string args) : Reward(args)
{
    public GalleryItem GalleryItem { get; set; } = GalleryItemRepository.Instance.GetByID(Arg<string>(args, 0))
        ?? throw new InvalidOperationException($"There is no gallery item '{args}'.");

    public override void ClaimWithoutInfo() => GalleryController.Instance.AddGalleryItem(GalleryItem.GetID());
    public override string GetSpriteId() => GalleryItem.thumbnailPath;
    public override int GetRewardAmount() => 1;
    protected override string NameKey => GalleryItem.type;
}
