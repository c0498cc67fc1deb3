namespace NSCopperKettle.Start;

using NSQuillet;

static class QuilletScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(QuilletController)],
    };
}
