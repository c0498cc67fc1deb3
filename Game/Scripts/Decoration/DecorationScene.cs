namespace NSCopperKettle.Start;

using NSDecoration;

static class DecorationScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(DecorationRepository)],
        Controllers = [typeof(DecorationController)],
    };
}
