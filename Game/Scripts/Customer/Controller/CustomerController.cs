namespace NSCustomer;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCounter;
using NSCraft;
using NSCraft.Save;
using NSCustomer.Save;
using NSInventory;
using NSQuillet;

/// <summary>Heroines who come to buy.</summary>
public sealed class CustomerController : MonoController<CustomerController>
{
    public Customers Customers => Profile.Instance.ProfileData!.Customers;
    static CurrenciesController Wallet => CurrenciesController.Instance;

    const string IntroStorySuffix = "_Intro";

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        QuilletController.Instance.Attach(this);
    }

    public void SendNewCustomer(CustomerInstance customer) => NotifyAll("OnSendNewCustomer", customer);
    public void CustomerReadyToBuy(CustomerInstance customer) => NotifyAll("OnCustomerReadyToBuy", customer);
    public void ShowCustomerPanel(CustomerInstance customer) => NotifyAll("OnShowCustomerPanel", customer);

    /// <summary>Only when one is waiting for her.</summary>
    public void StartCustomerIntroStory(CustomerInstance customer)
    {
        if (!Customers.IsIntroStoryReady(customer)) return;
        QuilletController.Instance.StartStory(customer.GetID() + IntroStorySuffix, true);
        Customers.IntroStarted(customer.GetID());
        NotifyAll("OnStartCustomerIntroStory", customer);
    }

    /// <summary>One that couldn't be loaded is told another time.</summary>
    [ObserverMethod]
    void OnStoryCompleted(string storyName)
    {
        if (storyName.EndsWith(IntroStorySuffix, StringComparison.Ordinal)) Customers.IntroCompleted(storyName[..^IntroStorySuffix.Length]);
    }

    public void PlayFlirtAnimation(string girlId) => NotifyAll("OnPlayFlirtAnimation", girlId);
    /// <summary>Whoever calls has asked whether it is there.</summary>
    public void SellItem(CustomerInstance customer)
    {
        Wallet.Put(customer.SellGoldPrice);
        Wallet.Put(Energy.ValueOf(CounterController.Instance.CounterHolder.SaleEnergy));
        PlayerLevelController.Instance.AddExperience(customer.Blueprint.Experience);
        InventoryController.Instance.TakeCraftedItems(customer.CraftedItem!, 1);
        Customers.RemoveReadyToBuy(customer);
        NotifyAll("OnSellItem", customer);
    }

    /// <summary>False without the energy for it.</summary>
    public bool SurchargeItem(CustomerInstance customer)
    {
        var energy = customer.SurchargeEnergy;
        if (!Wallet.Take(energy)) return false;
        customer.Surcharge((int)energy.Value);
        NotifyAll("OnSurchargeItem", customer);
        return true;
    }

    public void DiscountItem(CustomerInstance customer)
    {
        var energy = customer.DiscountEnergy;
        customer.Discount((int)energy.Value);
        Wallet.Put(energy);
        NotifyAll("OnDiscountItem", customer);
    }

    /// <summary>Once for each visit. It goes well, and she cheers everybody up, or it costs energy.</summary>
    public void SmallTalk(CustomerInstance customer)
    {
        var rules = CustomerSystemRepository.Instance.CustomerSystem;
        if (Chance.Range(0f, 1f) > rules.SmallTalkSuccesPercentage * customer.QuestHero.SkillShopSmallTalkModifier)
        {
            Wallet.Take(Energy.ValueOf(CustomerInstance.Whole(rules.SmallTalkFailModifier * Wallet.MaxEnergy)));
            customer.SmallTalkFailed();
            return;
        }
        var won = CustomerInstance.Whole(rules.SmallTalkSuccesModifier * Math.Max(0, Wallet.MaxEnergy - Wallet.GetValue(Energy.Id)));
        Wallet.Put(Energy.ValueOf(won));
        Wallet.FleshCurrency(Energy.Id);
        customer.SmallTalkSucces(won);
        NotifyAll("OnSmallTalkSuccess", customer);
        PlayFlirtAnimation(customer.GetID());
    }

    public void ChangeItem(CustomerInstance customer, CraftedItem? suggestedItem)
    {
        if (suggestedItem == null)
        {
            Log.Error("suggestedItem = null");
            return;
        }
        if (!Wallet.Take(suggestedItem.SuggestEnergyPrice(customer))) return;
        customer.SetItem(suggestedItem);
        ShowCustomerPanel(customer);
        NotifyAll("OnChangeItem", customer);
    }

    /// <summary>What the haggling brought is given back first; whoever can't pay it has to go on haggling.</summary>
    /// <param name="position">Where her energy flies up from.</param>
    public void RefuseCustomer(CustomerInstance customer, Vector3 position)
    {
        var energy = customer.EnergyOnRefuse;
        if (energy > 0)
        {
            Wallet.Put(Energy.ValueOf(energy));
            PickupController.Instance.Pickup(position, Energy.ValueOf(energy));
        }
        else if (energy < 0 && !Wallet.Take(Energy.ValueOf(-energy))) return;
        Customers.RemoveReadyToBuy(customer);
        NotifyAll("OnRefuseCustomer", customer);
    }

    [ObserverMethod] void OnInitializeControllers() => Customers.SetNextCustomerTimer();

    /// <summary>Whoever waited at the counter when the game was closed is there again.</summary>
    [ObserverMethod]
    void OnGameStarted()
    {
        foreach (var customer in Customers.ReadyToBuy)
            if (customer.CraftedItem is not { } item || BlueprintRepository.Instance.GetByID(item.Id) != null) SendNewCustomer(customer);
    }
}
