namespace NSGameTask.Model;

using NSCopperKettle.Model;
using NSCustomer.Model;

public sealed class SellItem(string args) : GameTaskInstance(args);
public sealed class DiscountItem(string args) : GameTaskInstance(args);
public sealed class SurchargeItem(string args) : GameTaskInstance(args);
public sealed class RaiseOrLowerPrice(string args) : GameTaskInstance(args);
public sealed class SuggestItem(string args) : GameTaskInstance(args);
[Argument<Customer>(1)]
public sealed class SuccessfulFlirt(string args) : GameTaskInstance(args);
public sealed class SpendEnergy(string args) : GameTaskInstance(args);
