namespace NSCustomer;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSCustomer.Save;

/// <summary>Heroines who come to buy.</summary>
public sealed class CustomerController : MonoController<CustomerController>
{
    public Customers Customers => Profile.Instance.ProfileData!.Customers;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void SendNewCustomer(CustomerInstance customer) => NotifyAll("OnSendNewCustomer", customer);
    public void CustomerReadyToBuy(CustomerInstance customer) => NotifyAll("OnCustomerReadyToBuy", customer);
    public void ShowCustomerPanel(CustomerInstance customer) => NotifyAll("OnShowCustomerPanel", customer);

    /// <summary>Only when one is waiting for her.</summary>
    public void StartCustomerIntroStory(CustomerInstance customer) { }
    public void PlayFlirtAnimation(string girlId) => NotifyAll("OnPlayFlirtAnimation", girlId);
    /// <summary>Whoever calls has asked whether it is there.</summary>
    public void SellItem(CustomerInstance customer) { }
    /// <summary>Whoever calls has asked for the energy.</summary>
    public void SurchargeItem(CustomerInstance customer) { }
    public void DiscountItem(CustomerInstance customer) { }
    public void SmallTalk(CustomerInstance customer) { }
    public void ChangeItem(CustomerInstance customer, CraftedItem? suggestedItem) { }
    /// <param name="position">Where her energy flies up from.</param>
    public void RefuseCustomer(CustomerInstance customer, Vector3 position) { }

    /// <summary>Whoever waited at the counter when the game was closed is there again.</summary>
    [ObserverMethod]
    void OnGameStarted()
    {
        foreach (var customer in Customers.ReadyToBuy) SendNewCustomer(customer);
    }
}
