namespace NSCopperKettle.Start;

using NSBuilding;

static class BuildingScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(BuildingRepository)],
        Controllers = [typeof(BuildingController)],
    };
}
