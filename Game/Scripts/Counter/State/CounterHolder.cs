namespace NSCounter.Save;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCounter.Model;
using NSMapObject.Save;

/// <summary>The shop counter. There is one, and it is always in the shop.</summary>
public sealed class CounterHolder : FurnitureInstance<Counter, CounterStage, CounterLevel>
{
    CounterHolder() { }
    public CounterHolder(Tile origin) : base("Counter", origin) { }

    protected override Counter? FindRow() => CounterRepository.Instance.GetByID(MapObjectId);
    public Counter Counter => Row;
    public CounterLevel CounterLevel => CurrentLevel;
    public CounterLevel NextCounterLevel => NextLevel;
    public int SaleEnergy => CurrentLevel.SaleEnergy;

    public override string WhyNotStored => "CounterStore";
    public override string InfoKey => "CounterInfo";
    public override IEnumerable<LevelValue> GetValues(int level) => [new(Energy.Id, "Charisma from sales", Counter.GetLevel(level).SaleEnergy)];
}
