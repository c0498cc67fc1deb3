namespace NSCopperKettle.Start;

using NSCustomer;
using NSCustomer.View;

static class CustomerFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(CustomersRepository), typeof(CustomerCommentsRepository), typeof(CustomerSystemRepository), typeof(CustomersPanelSpawnPositionRepository)],
        Controllers = [typeof(CustomerController)],
        Views = [(ScreenLayer.Panels, "CustomerPanel"), (ScreenLayer.Popups, "FlirtAnimationView")],
        OnMap = [typeof(CustomersOnMap)],
    };
}
