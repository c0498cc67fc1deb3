namespace NSTappingEvent.Save;

using NSCopperKettle.Model;

public sealed class TappingEventHolder
{
    /// <summary>Also those that ended.</summary>
    [Saved] List<TappingEventInstance> tappingEvents = [];

    public TappingEventInstance? ActiveTappingEvent { get; private set; }
    public List<TappingEventInstance> TappingEvents => [.. tappingEvents];
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance() { }
    public TappingEventInstance? GetTappingEventInstance(string id) => tappingEvents.Find(e => e.GetID() == id);
    public bool IsAnimationUnlockedInOtherEvent(TappingEventInstance instance, string galleryItemId) => false;
}
