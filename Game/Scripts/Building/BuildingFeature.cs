namespace NSCopperKettle.Start;

using NSBuilding;

static class BuildingFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(BuildingRepository), typeof(BuildingTicksRepository)],
        Controllers = [typeof(BuildingController)],
        Views = [(ScreenLayer.Panels, "BuildingsPanel"), (ScreenLayer.Windows, "BuildingWindow"), (ScreenLayer.Windows, "BuyBuildingWindow")],
        NewGame = profile =>
        {
            foreach (var building in (string[])["Iron Mine", "Forge", "Barracks", "Mage Guild", "Engineer Guild"])
                profile.Buildings.UnlockBuilding(BuildingRepository.Instance.GetByID(building)!);
        },
    };
}
