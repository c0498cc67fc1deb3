namespace NSGameEvent.Save;

using NSCopperKettle.Base;

public sealed class GameEventHolder
{
    /// <summary>The points pass that runs now.</summary>
    public GameEventInstance? GameEventInstance => null;
}

public sealed class GameEventInstance : Model
{
    [Saved] string id = "";
    public override string GetID() => id;
}
