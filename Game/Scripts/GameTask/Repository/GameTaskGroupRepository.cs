namespace NSGameTask;

using NSCopperKettle.Repository;
using NSGameTask.Model;

public sealed class GameTaskGroupRepository : JsonRepository<GameTaskGroupRepository, GameTaskGroup>
{
    protected override string JsonFile() => "GameTask/GameTaskGroup.json";
}
