namespace NSCustomer;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class CustomerController : MonoController<CustomerController>;
