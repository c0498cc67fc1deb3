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
    /// <summary>No higher than the tables go, though a higher one was reached.</summary>
    public int Level => Math.Min(level, MapObjectLevels.Count - 1);
    public bool IsMaxLevel => Level + 1 >= MapObjectLevels.Count;
    public MapObjectLevel CurrentMapObjectLevel => GetLevel(Level);
    public MapObjectLevel NextMapObjectLevel => GetLevel(Level + 1);
    public MapObjectLevel GetLevel(int index) => MapObjectLevels[Math.Min(index, MapObjectLevels.Count - 1)];
    /// <summary>The building that must have come so far before the next level.</summary>
    public virtual KeyIntPair? BuildingForNextLevel => null;
    /// <summary>The key of what it is good for.</summary>
    public abstract string InfoKey { [return: TextKey] get; }
    /// <summary>What a level gives, as windows compare it; the last one is told when it is reached.</summary>
    public abstract IEnumerable<LevelValue> GetValues(int level);
    public Gold LevelUpGoldCost => NextMapObjectLevel.GoldCost;
    public Crystal LevelUpCrystalCost => NextMapObjectLevel.CrystalCost;
    public int UpgradeTime => NextMapObjectLevel.UpgradeTime;

    public override TileGrid TileGrid => Footprint(CurrentMapObjectLevel.Width, CurrentMapObjectLevel.Height);
    public TileGrid NextLevelTileGrid => Footprint(NextMapObjectLevel.Width, NextMapObjectLevel.Height);

    public void LevelUp() => level++;
}

/// <summary>An amount that grows with a piece's level: its picture and the key of its name.</summary>
public sealed record LevelValue([SpriteId] string SpriteId, [TextKey] string TextKey, int Amount);

/// <summary>Furniture whose row holds its levels in stages.</summary>
public abstract class FurnitureInstance<TRow, TStage, TLevel> : MapObjectLevelInstance
    where TRow : FurnitureRow<TStage, TLevel>, new() where TStage : ListModel<TLevel>, new() where TLevel : MapObjectLevel, new()
{
    /// <summary>Stands for a row that is gone: such a piece covers no tile and is good for nothing.</summary>
    static readonly TRow nothing = new() { stages = [new TStage { id = "", list = [new TLevel()] }] };
    TRow? row;

    protected FurnitureInstance() { }
    protected FurnitureInstance(string mapObjectId, Tile originTile) : base(mapObjectId, originTile) { }

    protected abstract TRow? FindRow();
    public override bool IsKnown => (row ??= FindRow()) is { Levels.Count: > 0 };
    protected TRow Row => IsKnown ? row! : nothing;
    protected TLevel CurrentLevel => Row.GetLevel(Level);
    protected TLevel NextLevel => Row.GetLevel(Level + 1);

    public override IReadOnlyList<MapObjectLevel> MapObjectLevels => Row.Levels;
    public override string StageId => Stage.GetID();
    public override List<string> StagesId => [.. Row.stages.Select(stage => stage.GetID())];
    /// <summary>Found by the level's own row: two levels of equal numbers may stand in two stages.</summary>
    public TStage Stage => Row.stages.First(stage => stage.list!.Any(level => ReferenceEquals(level, CurrentLevel)));
}
