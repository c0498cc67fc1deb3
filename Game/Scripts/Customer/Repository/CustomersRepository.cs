namespace NSCustomer;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCustomer.Model;

public sealed class CustomersRepository : JsonRepository<CustomersRepository, Customer>
{
    protected override string JsonFile() => "Customer/Customers.json";
}
