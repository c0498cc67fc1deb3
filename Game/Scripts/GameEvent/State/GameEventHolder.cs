namespace NSGameEvent.Save;

using NSCopperKettle;
using NSCopperKettle.Model;

public sealed class GameEventHolder
{
    [Saved] GameEventInstance? gameEventInstance;

    /// <summary>The points pass that runs now. One whose row has left the table counts as none.</summary>
    public GameEventInstance? GameEventInstance => gameEventInstance is { } running && GameEventRepository.Instance.GetByID(running.GetID()) != null ? running : null;
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance()
    {
        if (GameEventInstance is { } running) running.Reinstance();
        else CheckStartNewEvent();
    }

    public void CheckStartNewEvent()
    {
        if (GameEventRepository.Instance.GetFirst(row => row.Active) is { } row)
        {
            gameEventInstance = new GameEventInstance(row);
            gameEventInstance.Reinstance();
        }
        else if (GameEventRepository.Instance.GetAll(next => next.StartDate > TimerController.Instance.DateTimeNow).MinBy(next => next.StartDate) is { } next)
        {
            Timer = Timer.At(next.StartDate);
            Timer.Task!.Then(CheckStartNewEvent);
        }
    }

    public void GameEventFinish()
    {
        gameEventInstance = null;
        CheckStartNewEvent();
    }
}
