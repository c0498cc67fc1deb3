namespace NSReward.Model;

using NSCopperKettle.Model;
using NSGallery;
using NSGallery.Model;
using NSTappingEvent;
using NSTappingEvent.Model;

[Usage("light show|gallery item", "An act of the light show, and its picture.")]
[Argument<TappingEvent>(0)]
[Argument<GalleryItem>(1)]
public sealed class TappingEventAnimation(string args) : Reward(args)
{
    readonly GalleryItem galleryItem = GalleryItemRepository.Instance.GetByID(Arg<string>(args, 1))
        ?? throw new InvalidOperationException($"There is no gallery item '{args}'.");

    public string GalleryItemId => ArgsArray[1];

    public override void ClaimWithoutInfo() => TappingEventController.Instance.ClaimTappingEventAnimation(ArgsArray[0], galleryItem);
    public override string GetSpriteId() => galleryItem.thumbnailPath;
    public override int GetRewardAmount() => 1;
    protected override string NameKey => "TappingEventAnimation";
}
