namespace NSGameEvent;

using NSCopperKettle.Repository;
using NSGameEvent.Model;

public sealed class GameEventRepository : JsonRepository<GameEventRepository, GameEvent>
{
    protected override string JsonFile() => "GameEvent/GameEvent.json";
}
