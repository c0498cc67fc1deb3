namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCustomer;
using NSCustomer.Model;
using NSCustomer.Save;

[Usage("times|category or Item", "Sell goods.")]
[Argument<ListModelString>(1, Or = "Item")]
public sealed class SellItem : GameTaskInstance
{
    public SellItem(string args) : base(args) => Hear<CustomerController>();
    [ObserverMethod] void OnSellItem(CustomerInstance customer) => CountIf(ItemCategory.Contains(ArgsArray[1], customer.Blueprint));
}

[Usage("times", "Give a discount.")]
public sealed class DiscountItem : GameTaskInstance
{
    public DiscountItem(string args) : base(args) => Hear<CustomerController>();
    [ObserverMethod] void OnDiscountItem(CustomerInstance customer) => Count(1);
}

[Usage("times", "Ask for more.")]
public sealed class SurchargeItem : GameTaskInstance
{
    public SurchargeItem(string args) : base(args) => Hear<CustomerController>();
    [ObserverMethod] void OnSurchargeItem(CustomerInstance customer) => Count(1);
}

[Usage("times", "Give a discount or ask for more.")]
public sealed class RaiseOrLowerPrice : GameTaskInstance
{
    public RaiseOrLowerPrice(string args) : base(args) => Hear<CustomerController>();
    [ObserverMethod] void OnSurchargeItem(CustomerInstance customer) => Count(1);
    [ObserverMethod] void OnDiscountItem(CustomerInstance customer) => Count(1);
}

[Usage("times", "Suggest something else.")]
public sealed class SuggestItem : GameTaskInstance
{
    public SuggestItem(string args) : base(args) => Hear<CustomerController>();
    [ObserverMethod] void OnChangeItem(CustomerInstance customer) => Count(1);
}

[Usage("times|[heroine]", "Make small talk that works, with her or with anybody.")]
[Argument<Customer>(1)]
public sealed class SuccessfulFlirt : GameTaskInstance
{
    public SuccessfulFlirt(string args) : base(args) => Hear<CustomerController>();
    [ObserverMethod] void OnSmallTalkSuccess(CustomerInstance customer) => CountIf(ArgsArray is not [_, { Length: > 0 } girl, ..] || customer.GetID() == girl);
}

[Usage("bars", "Spend so many full bars of energy.")]
public sealed class SpendEnergy : GameTaskInstance
{
    readonly int modifier;
    float remainder;

    public SpendEnergy(string args) : base(args)
    {
        (modifier, StepsNeeded) = (StepsNeeded, 100);
        Hear<CurrenciesController>();
    }

    [ObserverMethod]
    void OnTakeCurrency(Currency currency)
    {
        var bars = CurrenciesController.Instance.MaxEnergy * modifier;
        if (currency is not Energy || bars <= 0) return;
        remainder += (float)currency.Value / bars * 100;
        var whole = (int)MathF.Floor(remainder);
        if (whole < 1) return;
        remainder -= whole;
        Count(whole);
    }
}
