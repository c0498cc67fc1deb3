namespace NSCopperKettle.Start;

using NSCraft;

static class CraftScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(CraftController)],
    };
}
