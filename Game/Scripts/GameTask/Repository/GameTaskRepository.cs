namespace NSGameTask;

using NSCopperKettle.Repository;
using NSGameTask.Model;

public sealed class GameTaskRepository : JsonRepository<GameTaskRepository, GameTask>
{
    protected override string JsonFile() => "GameTask/GameTask.json";
}
