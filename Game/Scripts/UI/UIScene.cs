namespace NSCopperKettle.Start;

static class UIScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(UIController)],
    };
}
