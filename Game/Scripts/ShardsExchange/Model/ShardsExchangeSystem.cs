namespace NSShardsExchange.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class ShardsExchangeSystem : Model
{
    /// <summary>In crystals.</summary>
    public int refreshPrice;

    public override string GetID() => "";
    public Crystal RefreshPrice => Crystal.ValueOf(refreshPrice);
}
