namespace NSWorker.Model;

using NSBuilding;
using NSBuilding.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Model;

/// <summary>Someone who works in a workshop of the town, and comes with it.</summary>
[ShownById]
public sealed class Worker : Model
{
    [TextKey] public string id = "";
    [Refers<Building>] public string buildingId = "";
    /// <summary>What the player hears of when she is hired.</summary>
    [Refers<Blueprint>] public string[] blueprintUnlocks = [];

    public override string GetID() => id;
    public string BuildingId => buildingId;
    public List<string> BlueprintUnlocks => [.. blueprintUnlocks];
    public Building Building => BuildingRepository.Instance.GetByID(buildingId)!;
}
