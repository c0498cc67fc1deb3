namespace NSCopperKettle.Model.Map;

/// <summary>The shortest way over free tiles, without diagonal steps.</summary>
public static class Pathfinding
{
    static readonly (int X, int Y)[] neighbours = [(0, 1), (0, -1), (1, 0), (-1, 0)];

    /// <summary>From the start to the target, both included; none when it can't be reached. The start itself need not be free.</summary>
    public static List<Tile>? FindPath(TileMap map, Tile start, Tile target)
    {
        var cameFrom = new Dictionary<Tile, Tile?> { [start] = null };
        var queue = new Queue<Tile>([start]);
        while (queue.TryDequeue(out var tile))
        {
            if (tile == target) return Way(cameFrom, tile);
            foreach (var (dx, dy) in neighbours)
            {
                var next = new Tile(tile.X + dx, tile.Y + dy);
                if (map.Contains(next) && cameFrom.TryAdd(next, tile)) queue.Enqueue(next);
            }
        }
        return null;
    }

    static List<Tile> Way(Dictionary<Tile, Tile?> cameFrom, Tile reached)
    {
        List<Tile> way = [];
        for (Tile? at = reached; at is not null; at = cameFrom[at]) way.Add(at);
        way.Reverse();
        return way;
    }
}
