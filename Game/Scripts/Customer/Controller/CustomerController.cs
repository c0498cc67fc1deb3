namespace NSCustomer;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSCustomer.Save;

/// <summary>Heroines who come to buy.</summary>
public sealed class CustomerController : MonoController<CustomerController>
{
    public Customers Customers => Profile.Instance.ProfileData!.Customers;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void SendNewCustomer(CustomerInstance customer) => NotifyAll("OnSendNewCustomer", customer);
    public void CustomerReadyToBuy(CustomerInstance customer) => NotifyAll("OnCustomerReadyToBuy", customer);
    public void ShowCustomerPanel(CustomerInstance customer) => NotifyAll("OnShowCustomerPanel", customer);

    /// <summary>Whoever waited at the counter when the game was closed is there again.</summary>
    [ObserverMethod]
    void OnGameStarted()
    {
        foreach (var customer in Customers.ReadyToBuy) SendNewCustomer(customer);
    }
}
