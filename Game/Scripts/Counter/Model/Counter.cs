namespace NSCounter.Model;

using NSCopperKettle.Model;
using NSMapObject.Model;

[ShownById(HasPicture = false)]
public sealed class Counter : FurnitureRow<CounterStage, CounterLevel>
{
    public IReadOnlyList<CounterLevel> CounterLevels => Levels;
}

public sealed class CounterStage : ListModel<CounterLevel>;

public sealed class CounterLevel : MapObjectLevel
{
    [Saved] int saleEnergy;
    /// <summary>Energy for each item sold over it.</summary>
    public int SaleEnergy => saleEnergy;
}
