namespace NSTappingEvent.Save;

using NSCopperKettle;
using NSCopperKettle.Model;

public sealed class TappingEventHolder
{
    /// <summary>Also those that ended: their acts hang in the gallery.</summary>
    [Saved] List<TappingEventInstance> tappingEvents = [];

    public TappingEventInstance? ActiveTappingEvent { get; private set; }
    public List<TappingEventInstance> TappingEvents => [.. tappingEvents];
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    /// <summary>Pays what an ended show still owes, then resumes the one that runs, or waits for the next.</summary>
    public void Reinstance()
    {
        foreach (var ended in TappingEvents.Where(show => show is { HasRow: true, TappingEvent.Active: false, StaminaTimer.Initialized: true })) ended.CheckUnclaimedRewards();
        if (TappingEventRepository.Instance.GetActiveEvent() is { } row)
        {
            ActiveTappingEvent = GetTappingEventInstance(row.GetID());
            if (ActiveTappingEvent == null) tappingEvents.Add(ActiveTappingEvent = new TappingEventInstance(row));
            ActiveTappingEvent.Reinstance(row);
        }
        else if (TappingEventRepository.Instance.GetAll(next => next.StartDate > TimerController.Instance.DateTimeNow).MinBy(next => next.StartDate) is { } next)
        {
            Timer = Timer.At(next.StartDate);
            Timer.Task!.Then(Reinstance);
        }
    }

    public TappingEventInstance? GetTappingEventInstance(string id) => tappingEvents.Find(e => e.GetID() == id);

    public bool IsAnimationUnlockedInOtherEvent(TappingEventInstance instance, string galleryItemId) =>
        tappingEvents.Exists(other => other.GetID() != instance.GetID() && other.IsAnimationUnlocked(galleryItemId));
}
