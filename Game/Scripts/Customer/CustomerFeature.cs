namespace NSCopperKettle.Start;

using NSCustomer;

static class CustomerFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(CustomersRepository), typeof(CustomerCommentsRepository)],
        Controllers = [typeof(CustomerController)],
    };
}
