namespace NSDateEvent.Save;

using NSCopperKettle;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>Every picnic the player has seen, also those that are over.</summary>
public sealed class DateEventHolder
{
    [Saved] List<DateEventInstance> dateEvents = [];

    /// <summary>Also when it has ended, until the next start of the game: a story may still be told, or a window be open.</summary>
    public DateEventInstance? ActiveDateEvent { get; private set; }
    public DateEventInstance? GetDateEventInstance(string id) => dateEvents.Find(instance => instance.GetID() == id);

    /// <summary>Begins the picnic of today, or waits for the next one.</summary>
    public void Reinstance()
    {
        PayEnded();
        var rows = DateEventRepository.Instance.GetAll();
        var now = TimerController.Instance.DateTimeNow;
        if (rows.FirstOrDefault(row => row.Active) is { } active)
        {
            ActiveDateEvent = GetDateEventInstance(active.GetID());
            if (ActiveDateEvent == null) dateEvents.Add(ActiveDateEvent = new DateEventInstance(active));
            ActiveDateEvent.Reinstance();
        }
        else if (rows.Where(row => row.StartDate > now).MinBy(row => row.StartDate) is { } next) Timer.For(next.StartDate - now).Task!.Then(Reinstance);
    }

    void PayEnded()
    {
        var rewards = new List<Reward>();
        foreach (var instance in dateEvents)
            if (DateEventRepository.Instance.GetByID(instance.GetID()) is { } row && row.AvailableUntilDate <= TimeSpan.Zero) rewards.AddRange(instance.PayRest());
        DateEventController.Instance.ShowRest(rewards);
    }
}
