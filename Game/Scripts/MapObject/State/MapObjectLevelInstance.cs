namespace NSMapObject.Save;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSMapObject.Model;

/// <summary>Furniture that can be improved, level by level. Its stage decides how it looks.</summary>
public abstract class MapObjectLevelInstance : MapObjectInstance
{
    [Saved] int level;

    protected MapObjectLevelInstance() { }
    protected MapObjectLevelInstance(string mapObjectId, Tile originTile) : base(mapObjectId, originTile) { }

    public abstract string StageId { get; }
    public abstract IReadOnlyList<MapObjectLevel> MapObjectLevels { get; }
    public abstract List<string> StagesId { get; }

    public override string PrefabId => $"{MapObjectId}_{StageId}";
    public int Level => level;
    public bool IsMaxLevel => level + 1 >= MapObjectLevels.Count;
    public MapObjectLevel CurrentMapObjectLevel => MapObjectLevels[level];
    public MapObjectLevel NextMapObjectLevel => MapObjectLevels[level + 1];
    public MapObjectLevel GetLevel(int index) => MapObjectLevels[index];
    public Gold LevelUpGoldCost => NextMapObjectLevel.GoldCost;
    public Crystal LevelUpCrystalCost => NextMapObjectLevel.CrystalCost;
    public int UpgradeTime => NextMapObjectLevel.UpgradeTime;

    public override TileGrid TileGrid => Footprint(CurrentMapObjectLevel.Width, CurrentMapObjectLevel.Height);
    public TileGrid NextLevelTileGrid => Footprint(NextMapObjectLevel.Width, NextMapObjectLevel.Height);

    public void LevelUp() => level++;
}

/// <summary>Furniture whose row holds its levels in stages.</summary>
public abstract class FurnitureInstance<TRow, TStage, TLevel> : MapObjectLevelInstance
    where TRow : FurnitureRow<TStage, TLevel> where TStage : ListModel<TLevel> where TLevel : MapObjectLevel
{
    TRow? row;

    protected FurnitureInstance() { }
    protected FurnitureInstance(string mapObjectId, Tile originTile) : base(mapObjectId, originTile) { }

    protected abstract TRow FindRow();
    protected TRow Row => row ??= FindRow();
    protected TLevel CurrentLevel => Row.GetLevel(Level);
    protected TLevel NextLevel => Row.GetLevel(Level + 1);

    public override IReadOnlyList<MapObjectLevel> MapObjectLevels => Row.Levels;
    public override string StageId => Stage.GetID();
    public override List<string> StagesId => [.. Row.stages.Select(stage => stage.GetID())];
    /// <summary>Found by the level's own row: two levels of equal numbers may stand in two stages.</summary>
    public TStage Stage => Row.stages.First(stage => stage.list!.Any(level => ReferenceEquals(level, CurrentLevel)));
}
