namespace NSTownOrder;

using NSCopperKettle.Repository;
using NSTownOrder.Model;

public sealed class TownOrderSystemRepository : JsonRepository<TownOrderSystemRepository, TownOrderSystem>
{
    protected override string JsonFile() => "TownOrder/TownOrderSystem.json";
    public TownOrderSystem TownOrderSystem => GetFirst()!;
}
