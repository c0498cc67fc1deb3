namespace NSCustomer;

using NSCopperKettle.Repository;
using NSCustomer.Model;

public sealed class CustomerSystemRepository : JsonRepository<CustomerSystemRepository, CustomerSystem>
{
    protected override string JsonFile() => "Customer/CustomerSystem.json";
    public CustomerSystem CustomerSystem => GetFirst()!;
}
