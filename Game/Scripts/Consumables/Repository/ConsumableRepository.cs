namespace NSConsumables;

using NSConsumables.Model;
using NSCopperKettle.Repository;

public sealed class ConsumableRepository : JsonRepository<ConsumableRepository, ConsumableModel>
{
    protected override string JsonFile() => "Consumable/Consumable.json";
}
