namespace NSGameEvent.Save;

using NSCopperKettle.Model;

public sealed class GameEventHolder
{
    [Saved] GameEventInstance? gameEventInstance;

    /// <summary>The points pass that runs now.</summary>
    public GameEventInstance? GameEventInstance => gameEventInstance is { } running && running.GetID().Length > 0 ? running : null;
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance() { }
    public void CheckStartNewEvent() { }
    public void GameEventFinish() => gameEventInstance = null;
}
