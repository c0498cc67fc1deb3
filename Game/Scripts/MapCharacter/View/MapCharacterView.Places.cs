namespace NSMapCharacter.View;

using NSCopperKettle.Model.Map;
using NSCounter;
using NSMap;
using NSMapObject.Save;

/// <summary>Where somebody can stand.</summary>
public sealed partial class MapCharacterView
{
    const int WidestSearch = 5;

    void PutOn(Tile tile) => characterTransform.Position = MapController.Instance.GetWorldPosition(tile);

    public void SpawnToTile(Tile tile)
    {
        standingTile = tile;
        PutOn(tile);
    }

    /// <summary>False when the counter is surrounded; then nothing changes.</summary>
    public bool SpawnNextToCounter()
    {
        var counter = CounterController.Instance.CounterHolder;
        if (GetFreeTilesAroundTileGrid(counter.TileGrid).Count == 0) return false;
        SpawnToTile(GetFreeTilesInFrontOfMapObject(counter).PickRandom()!);
        TurnTo(counter.TileGrid);
        return true;
    }

    /// <summary>Steps aside when furniture was put where somebody stands.</summary>
    public void SpawnToFreeTile(Action? nextAction)
    {
        if (standingTile is { } tile && !MapController.Instance.ShopTileMap.Contains(tile)
            && GetRandomFreeTileAroundTileGrid(new TileGrid(1, 1, tile), 0) is { } free) SpawnToTile(free);
        nextAction?.Invoke();
    }

    public bool IsNextToCounter() =>
        standingTile is { } tile && GetFreeTilesAroundTileGrid(CounterController.Instance.CounterHolder.TileGrid).Contains(tile);

    /// <summary>Others stand wherever one could.</summary>
    public bool IsCounterCrowded =>
        GetFreeTilesAroundTileGrid(CounterController.Instance.CounterHolder.TileGrid).Count == 0 && walkers.Exists(other => other != this && other.IsNextToCounter());

    public List<Tile> GetFreeTilesAroundTileGrid(TileGrid grid)
    {
        List<Tile> result = [];
        for (var x = grid.X - 1; x <= grid.X + grid.Width; x++)
            for (var y = grid.Y - 1; y <= grid.Y + grid.Height; y++) AddFreeTile(result, new Tile(x, y));
        return result;
    }

    /// <summary>Before its open side; when nobody can stand there, anywhere around it.</summary>
    public List<Tile> GetFreeTilesInFrontOfMapObject(MapObjectInstance obj)
    {
        List<Tile> result = [];
        var grid = obj.TileGrid;
        if (obj.IsFlipped)
            for (var x = grid.X; x < grid.X + grid.Width; x++) AddFreeTile(result, new Tile(x, grid.Y - 1));
        else
            for (var y = grid.Y; y < grid.Y + grid.Height; y++) AddFreeTile(result, new Tile(grid.X - 1, y));
        return result.Count > 0 ? result : GetFreeTilesAroundTileGrid(grid);
    }

    /// <summary>When it is free of furniture and nobody else stands there or is on the way to it.</summary>
    public void AddFreeTile(List<Tile> result, Tile tile)
    {
        if (MapController.Instance.ShopTileMap.Contains(tile) && !IsTakenByOthers(tile)) result.Add(tile);
    }

    bool IsTakenByOthers(Tile tile) => walkers.Exists(other => other != this && other.standingTile == tile);

    /// <summary>Somebody stands there, or right before or behind it, or is on the way.</summary>
    public static bool IsTaken(Tile tile) =>
        walkers.Exists(walker => walker.standingTile is { } at && at.X - tile.X == at.Y - tile.Y && Math.Abs(at.X - tile.X) <= 1);

    public Tile? GetRandomFreeTile() => MapController.Instance.ShopTileMap.Tiles.Where(tile => !IsTakenByOthers(tile)).ToArray().PickRandom();

    /// <summary>In a square around it that grows until there is one.</summary>
    public Tile? GetRandomFreeTileAroundTileGrid(TileGrid grid, int attempts)
    {
        for (; attempts <= WidestSearch; attempts++)
        {
            if (GetFreeTilesAroundTileGrid(grid).PickRandom() is { } tile) return tile;
            grid = new TileGrid(grid.Width + 2, grid.Height + 2, grid.X - 1, grid.Y - 1);
        }
        return null;
    }
}
