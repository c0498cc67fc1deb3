namespace NSMap;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSExpansion;
using NSMap.View;
using NSMapObject;
using NSMapObject.Save;

/// <summary>
/// The shop's floor as tiles: where something stands, and which tiles are free. Free tiles are room for furniture and what
/// people walk on. Each piece's tiles are remembered, so that exactly those come back when it is lifted or goes.
/// </summary>
public sealed class MapController : MonoController<MapController>
{
    const float TanThirtyDegrees = 0.57735026f;
    const int OpenTiles = 2;

    readonly TileMap bought = new();
    readonly Dictionary<string, TileGrid> taken = [];
    readonly HashSet<string> lifted = [];

    public TileMap ShopTileMap { get; } = new();
    /// <summary>Some piece is being moved; its own tiles count as free meanwhile.</summary>
    public bool IsAnyLifted => lifted.Count > 0;
    public bool IsLifted(MapObjectInstance instance) => lifted.Contains(instance.GetID());

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
    }

    // ---- places

    static Transform Map => MapView.Instance.MapTransform;

    public Vector3 GetMapPosition(Vector3 world)
    {
        var local = Map.ToLocal(new Vector3(world.X, world.Y, world.Y / TanThirtyDegrees));
        return new Vector3(Nearest(local.X), Nearest(local.Y), 0);
    }

    /// <summary>Halves go to the even tile. The way through the world costs the last digits, and a half must still be one.</summary>
    static float Nearest(float place) => (float)Math.Round(Math.Round((double)place, 4));

    public Vector3 GetMapPosition(Tile tile) => new(tile.X, tile.Y, 0);

    public Tile GetMapTile(Vector3 world)
    {
        var position = GetMapPosition(world);
        return new Tile((int)position.X, (int)position.Y);
    }

    public Vector3 GetWorldPosition(Vector3 position) => Map.ToWorld(position);
    public Vector3 GetWorldPosition(Tile tile) => GetWorldPosition(GetMapPosition(tile));

    // ---- free tiles

    public void AddShopTiles(TileGrid grid)
    {
        bought.Add(grid);
        ShopTileMap.Add(grid.Tiles.Where(IsFree));
    }

    public void RemoveShopTiles(TileGrid grid)
    {
        bought.Subtract(grid);
        ShopTileMap.Subtract(grid);
    }

    bool IsFree(Tile tile) => bought.Contains(tile) && !taken.Values.Any(grid => grid.Contains(tile));

    /// <summary>The piece is being moved: where it stood is free until it is put down.</summary>
    public void Lift(MapObjectInstance instance)
    {
        lifted.Add(instance.GetID());
        instance.Lift();
        GiveBack(instance);
    }

    public void PutDown(MapObjectInstance instance)
    {
        LetGo(instance);
        var grid = instance.TileGrid;
        taken[instance.GetID()] = grid;
        ShopTileMap.Subtract(grid);
    }

    void LetGo(MapObjectInstance instance)
    {
        lifted.Remove(instance.GetID());
        instance.PutDown();
        GiveBack(instance);
    }

    void GiveBack(MapObjectInstance instance)
    {
        if (taken.Remove(instance.GetID(), out var grid)) ShopTileMap.Add(grid.Tiles.Where(IsFree));
    }

    // ---- room

    /// <summary>Whether the shop's floor reaches under it, free or not.</summary>
    public bool HasFloorFor(MapObjectInstance instance) => bought.Contains(instance.TileGrid);
    public bool CanPlaceInShop(TileGrid grid) => ShopTileMap.Contains(grid);
    public bool CanPlaceInShop(Vector3 world, TileGrid grid) => CanPlaceInShop(grid.MoveTo(GetMapTile(world)));

    /// <summary>Whether what covers the current tiles could cover the next ones instead.</summary>
    public bool CanChangeTileGrid(TileGrid current, TileGrid next) =>
        next.Tiles.TrueForAll(tile => ShopTileMap.Contains(tile) || current.Contains(tile));

    /// <summary>
    /// Where a new piece lands: under the middle of the view, else the nearest place in view to the left and below, else
    /// anywhere, and the camera goes there. None when it fits nowhere.
    /// </summary>
    public Tile? GetFirstFreeInCamera(TileGrid footprint)
    {
        var camera = CameraController.Instance;
        bool Fits(Tile tile) => ShopTileMap.Contains(tile) && CanPlaceInShop(footprint.MoveTo(tile));
        bool FitsInView(Tile tile) => Fits(tile) && camera.InScreen(GetWorldPosition(tile));

        var middle = GetMapTile(camera.MainCameraTransform.Position);
        if (FitsInView(middle)) return middle;
        var free = ShopTileMap.Tiles;
        if (free.Count == 0) return null;
        var (minX, maxX) = (free.Min(t => t.X), free.Max(t => t.X));
        var (minY, maxY) = (free.Min(t => t.Y), free.Max(t => t.Y));
        var (left, lower) = (middle.X, middle.Y);
        while (left > minX || lower > minY)
        {
            left = Math.Clamp(left - 1, minX, maxX);
            lower = Math.Clamp(lower - 1, minY, maxY);
            for (var x = left; x <= maxX; x++)
                for (var y = lower; y <= maxY; y++)
                {
                    var tile = new Tile(x, y);
                    if (FitsInView(tile)) return tile;
                }
        }
        var anywhere = free.FirstOrDefault(Fits);
        if (anywhere is not null) camera.FocusToScreen(anywhere);
        return anywhere;
    }

    /// <summary>The nearest place to the middle of the view where nothing stands so close that it hides the piece or is hidden by it.</summary>
    public Tile? GetOpenPlaceInCamera(TileGrid footprint)
    {
        var camera = CameraController.Instance;
        var middle = GetMapTile(camera.MainCameraTransform.Position);
        bool IsOpen(Tile tile) =>
            new TileGrid(footprint.Width + 2 * OpenTiles, footprint.Height + 2 * OpenTiles, tile.X - OpenTiles, tile.Y - OpenTiles)
                .Tiles.TrueForAll(near => !bought.Contains(near) || ShopTileMap.Contains(near));
        return ShopTileMap.Tiles
            .Where(tile => CanPlaceInShop(footprint.MoveTo(tile)) && camera.InScreen(GetWorldPosition(tile)) && IsOpen(tile))
            .MinBy(tile => Vector3.DistanceSquared(GetMapPosition(tile), GetMapPosition(middle)));
    }

    // ---- input

    public void DisableMapInput() => NotifyAll("OnDisableMapInput");
    public void EnableMapInput() => NotifyAll("OnEnableMapInput");

    // ---- what happens elsewhere

    [ObserverMethod]
    void OnInitializeControllers()
    {
        var rows = ExpansionRepository.Instance.GetAll();
        if (rows.Length == 0) throw new InvalidOperationException("A shop needs a floor: the table of expansions is empty.");
        for (var i = 0; i <= ExpansionController.Instance.ExpansionHolder.ExpansionCount; i++) AddShopTiles(rows[i].TileGrid);
    }

    [ObserverMethod] void OnCreateMapObject(MapObjectInstance instance) => PutDown(instance);

    [ObserverMethod] void OnRemoveMapObject(MapObjectInstance instance) => LetGo(instance);
}
