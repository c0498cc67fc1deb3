namespace NSCustomer.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Customers on their way, in the shop and at the counter.</summary>
public sealed class Customers;

public sealed class CustomerInstance : Model
{
    [Saved] string id = "";
    public override string GetID() => id;
    public Gold SellGoldPrice => Gold.ValueOf(0);
}
