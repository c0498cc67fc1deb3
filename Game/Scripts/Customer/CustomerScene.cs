namespace NSCopperKettle.Start;

using NSCustomer;

static class CustomerScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(CustomersRepository), typeof(CustomerCommentsRepository)],
        Controllers = [typeof(CustomerController)],
    };
}
