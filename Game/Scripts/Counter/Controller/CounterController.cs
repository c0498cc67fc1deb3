namespace NSCounter;

using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSCounter.Save;
using NSCounter.View;
using NSMap;
using NSMapObject;
using NSMapObject.Save;

public sealed class CounterController : FurnitureController<CounterController, CounterHolder>
{
    public CounterHolder CounterHolder => Profile.Instance.ProfileData!.CounterHolder;
    public override IEnumerable<MapObjectInstance> Pieces => [CounterHolder];
    public override IEnumerable<MapObjectInstance> PiecesInShop => Pieces.Where(counter => counter.IsKnown);
    public override IEnumerable<MapObjectInstance> MissingPieces => Pieces.Where(counter => !counter.IsKnown);
    public override Type? ViewOf(string rowId) => CounterRepository.Instance.GetByID(rowId) == null ? null : typeof(CounterView);

    /// <summary>The counter with the room in which customers wait.</summary>
    public TileGrid Queue
    {
        get
        {
            var counter = CounterHolder.TileGrid;
            return new TileGrid(counter.Width + 4, counter.Height + 4, counter.X - 2, counter.Y - 2);
        }
    }

    /// <summary>No shop is without it.</summary>
    protected override void LoseFloor(CounterHolder counter)
    {
        var free = MapController.Instance.ShopTileMap.Tiles.Where(tile => MapController.Instance.CanPlaceInShop(counter.TileGrid.MoveTo(tile)));
        if (free.FirstOrDefault() is { } tile) counter.SetOriginTile(tile);
    }

    protected override void Upgraded(CounterHolder counter) => NotifyAll("OnCounterUpgraded", counter);
}
