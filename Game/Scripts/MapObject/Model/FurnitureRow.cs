namespace NSMapObject.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A kind of furniture: stages, each with a run of levels.</summary>
public abstract class FurnitureRow<TStage, TLevel> : Model where TStage : ListModel<TLevel> where TLevel : MapObjectLevel
{
    public string id = "";
    public TStage[] stages = [];
    TLevel[]? levels;

    public override string GetID() => id;
    /// <summary>All stages' levels in order; a piece's level counts along them.</summary>
    public IReadOnlyList<TLevel> Levels => levels ??= [.. stages.SelectMany(stage => stage.list!)];
    public List<TStage> Stages => [.. stages];
    public TLevel GetLevel(int index) => Levels[Math.Min(index, Levels.Count - 1)];
}

/// <summary>Furniture that is bought, each further piece at its own price.</summary>
public abstract class FurnitureForSale<TStage, TLevel> : FurnitureRow<TStage, TLevel> where TStage : ListModel<TLevel> where TLevel : MapObjectLevel
{
    public int[] extraPurchasePrices = [];

    /// <summary>Pieces of this row that stand in the shop.</summary>
    public abstract int InShopCount { get; }
    public int MaxCount => extraPurchasePrices.Length;
    /// <summary>Of the next piece; asked only below <see cref="MaxCount"/>.</summary>
    public Gold GoldPrice => Gold.ValueOf(extraPurchasePrices[InShopCount]);
}
