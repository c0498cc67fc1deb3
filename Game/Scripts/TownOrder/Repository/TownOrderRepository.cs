namespace NSTownOrder;

using NSCopperKettle.Repository;
using NSTownOrder.Model;

public sealed class TownOrderRepository : JsonRepository<TownOrderRepository, TownOrder>
{
    protected override string JsonFile() => "TownOrder/TownOrder.json";
}
