namespace NSCustomer.View;

using NSCopperKettle.Base;
using NSCustomer.Save;
using NSMap.View;

public sealed class CustomersOnMap : MapGuests<CustomersOnMap>
{
    protected override void WhenCreated() => CustomerController.Instance.Attach(this);

    [ObserverMethod]
    void OnSendNewCustomer(CustomerInstance customer) =>
        Bring(customer.GetID(), customer.GetID() + "_Chibi", (walker, path) => walker.Object.Add<CustomerView>().Setup(customer, path));
}
