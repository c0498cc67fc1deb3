namespace NSCustomer;

using NSCopperKettle.Repository;
using NSCustomer.Model;

public sealed class CustomersRepository : JsonRepository<CustomersRepository, Customer>
{
    protected override string JsonFile() => "Customer/Customers.json";
}
