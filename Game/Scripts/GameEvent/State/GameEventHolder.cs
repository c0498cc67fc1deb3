namespace NSGameEvent.Save;

using NSCopperKettle;
using NSCopperKettle.Model;

public sealed class GameEventHolder
{
    const int RememberedRoads = 3;

    [Saved] GameEventInstance? gameEventInstance;
    /// <summary>With the computer's clock turned back and forth each goes on where it was.</summary>
    [Saved] List<GameEventInstance> earlierRoads = [];

    /// <summary>The points pass that runs now. One whose row has left the table counts as none.</summary>
    public GameEventInstance? GameEventInstance => gameEventInstance is { } running && GameEventRepository.Instance.GetByID(running.GetID()) != null ? running : null;
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance()
    {
        if (GameEventInstance is { } running && running.GameEvent.StartDate <= TimerController.Instance.DateTimeNow) running.Reinstance();
        else CheckStartNewEvent();
    }

    public void CheckStartNewEvent()
    {
        if (gameEventInstance is { } last) earlierRoads.Add(last);
        if (earlierRoads.Count > RememberedRoads) earlierRoads.RemoveAt(0);
        gameEventInstance = null;
        if (GameEventRepository.Instance.GetFirst(row => row.Active) is { } row)
        {
            gameEventInstance = earlierRoads.Find(earlier => earlier.GetID() == row.GetID()) ?? new GameEventInstance(row);
            earlierRoads.Remove(gameEventInstance);
            gameEventInstance.Reinstance();
        }
        else if (GameEventRepository.Instance.GetAll(next => next.StartDate > TimerController.Instance.DateTimeNow).MinBy(next => next.StartDate) is { } next)
        {
            Timer = Timer.At(next.StartDate);
            Timer.Task!.Then(CheckStartNewEvent);
        }
    }

    public void GameEventFinish() => CheckStartNewEvent();
}
