namespace NSCopperKettle.Start;

using NSBuilding;

static class BuildingFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(BuildingRepository)],
        Controllers = [typeof(BuildingController)],
    };
}
