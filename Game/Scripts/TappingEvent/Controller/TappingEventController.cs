namespace NSTappingEvent;

using NSCopperKettle.Base;
using NSGallery.Model;

/// <summary>There is no such event yet, so nothing is added to one.</summary>
public sealed class TappingEventController : MonoController<TappingEventController>
{
    public void IntimacyIncreased(string eventInstanceId, int amount) { }
    public void ClaimTappingEventAnimation(string eventInstanceId, GalleryItem galleryItem) { }
}
