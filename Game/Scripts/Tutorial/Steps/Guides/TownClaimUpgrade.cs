namespace NSTutorial.Model;

using NSBuilding;
using NSBuilding.Save;
using NSBuilding.View;
using NSCopperKettle.Base;

/// <summary>A building has grown: the first one is shown.</summary>
public sealed class TownClaimUpgrade : TutorialStep
{
    public TownClaimUpgrade() => Hear(BuildingController.Instance);

    static BuildingInstance? Ready => BuildingController.Instance.Buildings.BuildingInstances.Find(building => building.UpgradeReady);

    [ObserverMethod]
    void OnOpenBuildingsPanel()
    {
        if (Ready is not { } building) return;
        Lead(
            Place.On<BuildingView>(plot => plot.BuildingInstance == building),
            Place.On<MultiBuildingsView>(plot => plot.BuildingsId.Contains(building.GetID())));
        When(() => Ready != building, () =>
        {
            Complete();
            Tutorial.EnableInput();
        });
    }
}
