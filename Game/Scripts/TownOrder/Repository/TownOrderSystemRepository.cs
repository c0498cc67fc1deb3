namespace NSTownOrder;

using NSCopperKettle.Repository;
using NSTownOrder.Model;

public sealed class TownOrderSystemRepository : JsonRepository<TownOrderSystemRepository, TownOrderSystem>
{
    protected override string JsonFile() => "TownOrder/TownOrderSystem.json";
    static readonly TownOrderSystem never = new() { merchantLevel = int.MaxValue };

    /// <summary>Without rules the town orders nothing.</summary>
    public TownOrderSystem TownOrderSystem => GetFirst() ?? never;
}
