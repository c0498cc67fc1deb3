namespace NSCopperKettle.Model;

using NSBuilding;
using NSBuilding.Model;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;

[Usage("building|level", "Has a building of this level.")]
[Argument<Building>(0)]
public sealed class BuildingLevel(string args) : Prerequisite<BuildingController>(args)
{
    readonly string buildingId = Arg<string>(args, 0);
    readonly int buildingLevel = Arg<int>(args, 1);

    public override string RequiredText => LocalizationRepository.GetText("RequiresLevel", LocalizationRepository.GetText(buildingId), $"{buildingLevel}");

    public override bool IsSatisfied() => BuildingController.Instance.Buildings.GetBuilding(buildingId)?.Level >= buildingLevel;

    [ObserverMethod]
    void OnBuildingUnlocked(BuildingInstance buildingInstance)
    {
        if (buildingInstance.GetID() == buildingId) Test();
    }

    [ObserverMethod]
    void OnBuildingLevelUp(BuildingInstance buildingInstance)
    {
        if (buildingInstance.GetID() == buildingId) Test();
    }
}
