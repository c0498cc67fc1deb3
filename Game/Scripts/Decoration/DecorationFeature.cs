namespace NSCopperKettle.Start;

using NSDecoration;

static class DecorationFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(DecorationRepository)],
        Controllers = [typeof(DecorationController)],
    };
}
