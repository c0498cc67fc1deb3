namespace NSDateEvent.Save;

/// <summary>Every picnic the player has seen, also those that are over.</summary>
public sealed class DateEventHolder
{
    [Saved] List<DateEventInstance> dateEvents = [];

    public List<DateEventInstance> DateEvents => [.. dateEvents];
    public DateEventInstance? ActiveDateEvent { get; private set; }

    public DateEventInstance? GetDateEventInstance(string id) => dateEvents.Find(instance => instance.GetID() == id);
    public void Reinstance() { }
}
