namespace NSCopperKettle.Start;

using NSPreregistration;

static class PreregistrationFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(PreregistrationSystemRepository), typeof(ActivationSystemRepository)],
        Controllers = [typeof(PreregistrationController)],
    };
}
