namespace CopperKettle.Tests.Floor;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSExpansion;
using NSMap;
using NSMap.View;
using NSMapObject;
using NSMapObject.Save;
using NSMapObject.View;
using NSShopCustomization;

/// <summary>
/// What stands in the shop and what was paid, at one moment. Two moments tell what was gained between them, and what that costs.
/// </summary>
sealed class FloorBooks
{
    readonly record struct Entry(string MapObjectId, bool InShop, int Level);

    readonly Dictionary<string, Entry> pieces = [];
    readonly long gold = CurrenciesController.Instance.GetValue(Gold.Id), crystals = CurrenciesController.Instance.GetValue(Crystal.Id);
    readonly int expansions = Expansions.ExpansionCount;
    readonly List<string> designs = Data.ShopCustomization.Customizations;
    readonly bool building = Expansions.Upgrading, built = Expansions.UpgradeReady;
    readonly (string? Piece, bool Runs, bool Ready) upgrade = (Upgrade.MapObjectInstanceId, Upgrade.Upgrading, Upgrade.UpgradeReady);
    readonly long rushUpgrade = Rush(Upgrade.UpgradeTimer), rushExpansion = Rush(Expansions.ExpansionTimer);

    static ProfileData Data => Profile.Instance.ProfileData!;
    static NSExpansion.Save.ExpansionHolder Expansions => Data.ExpansionHolder;
    static MapObjectUpgradeHolder Upgrade => Data.MapObjectUpgradeHolder;
    static long Rush(Timer? timer) => timer is { Completed: false } ? TimeToCrystalRepository.Instance.GetCrystalPrice(timer).Value : 0;

    public FloorBooks()
    {
        var inShop = MapObjectFacade.AllMapObjectInstancesInShop.Select(piece => piece.GetID()).ToHashSet();
        foreach (var piece in MapObjectFacade.AllMapObjectInstances)
            pieces.Add(piece.GetID(), new Entry(piece.MapObjectId, inShop.Contains(piece.GetID()), (piece as MapObjectLevelInstance)?.Level ?? 0));
    }

    // ---- the floor

    /// <summary>
    /// What is seen is what there is, and perhaps one piece that is being bought. No two overlap, none stands outside, and exactly
    /// the tiles that nobody covers are free.
    /// </summary>
    public static void CheckFloor()
    {
        var views = Views.ToArray();
        var seen = views.Select(view => view.Instance).ToArray();
        var owned = MapObjectFacade.AllMapObjectInstancesInShop;
        Assert.True(seen.Length == seen.Distinct().Count() && owned.TrueForAll(seen.Contains) && seen.Length <= owned.Count + 1, "Seen is something else than what there is");
        foreach (var view in views)
            if (!MapController.Instance.IsLifted(view.Instance)) Assert.Equal(view.Instance.MapPosition, view.Transform.LocalPosition);
        // Only what hides a piece in hand is seen through.
        if (!MapController.Instance.IsAnyLifted) Assert.DoesNotContain(views, view => view.Object.Get<OpacityGroup>() is { Alpha: < 1 });
        var left = Cover([.. seen.Where(piece => !MapController.Instance.IsLifted(piece))]);
        var map = MapController.Instance.ShopTileMap;
        if (map.Count == left.Count && left.All(map.Contains)) return;
        var free = map.Tiles;
        Assert.Fail($"Lost: {Names(left.Except(free))}. Free, but covered: {Names(free.Except(left))}");
    }

    /// <summary>The same for what a player would find who closed the game now.</summary>
    public static void CheckSaved()
    {
        var saved = Json.Read<ProfileData>(Json.Write(Data))!;
        Cover([.. saved.Racks.InShop, .. saved.Trunks.InShop, .. saved.ResourceBins.InShop, .. saved.Decorations.InShop, saved.CounterHolder]);
    }

    /// <summary>The whole floor, by the number of the last expansion.</summary>
    static readonly Dictionary<int, HashSet<Tile>> bought = [];

    static HashSet<Tile> Cover(MapObjectInstance[] standing)
    {
        var number = Expansions.ExpansionCount;
        if (!bought.TryGetValue(number, out var all))
            bought[number] = all = [.. ExpansionRepository.Instance.GetAll().Take(number + 1).SelectMany(row => row.TileGrid.Tiles)];
        var left = new HashSet<Tile>(all);
        foreach (var piece in standing)
            foreach (var tile in piece.TileGrid.Tiles)
                if (!left.Remove(tile)) Assert.Fail($"{piece.MapObjectId} stands on {tile}, which is not free");
        return left;
    }

    /// <summary>All pieces that are seen.</summary>
    public static IEnumerable<MapObjectView> Views => MapView.Instance.Object.Children.Select(child => child.Get<MapObjectView>()).OfType<MapObjectView>();

    static string Names(IEnumerable<Tile> tiles) => string.Join(' ', tiles.Select(tile => $"({tile})"));

    /// <summary>What stands on the racks is in the store, each piece once.</summary>
    public static void CheckRacks()
    {
        foreach (var shown in Data.Racks.ItemsOnRacks.GroupBy(item => item))
            Assert.True(shown.Count() <= Data.CraftedItems.Count(shown.Key), $"{shown.Count()} x {shown.Key.GetID()} shown, {Data.CraftedItems.Count(shown.Key)} in store");
    }

    // ---- the money

    /// <summary>What the next piece of its kind cost then.</summary>
    Currency PriceOf(MapObjectInstance piece)
    {
        int[] prices = piece switch
        {
            NSRack.Save.RackInstance rack => rack.Rack.extraPurchasePrices,
            NSTrunk.Save.TrunkInstance trunk => trunk.Trunk.extraPurchasePrices,
            NSResourceBin.Save.ResourceBinInstance bin => bin.ResourceBin.extraPurchasePrices,
            _ => [],
        };
        return piece is NSDecoration.Save.DecorationInstance decoration
            ? decoration.Decoration.Price
            : Gold.ValueOf(prices[pieces.Values.Count(entry => entry.InShop && entry.MapObjectId == piece.MapObjectId)]);
    }

    /// <summary>Whatever was gained since then was paid once, at its price; nothing else cost anything, and nothing got lost.</summary>
    /// <returns>The books of this moment.</returns>
    public FloorBooks CheckPaid()
    {
        var now = new FloorBooks();
        var (goldDue, crystalsDue) = (0L, 0L);
        void Owe(Currency price)
        {
            if (price is Gold) goldDue += price.Value;
            else crystalsDue += price.Value;
        }

        foreach (var (id, entry) in pieces)
            if (!now.pieces.ContainsKey(id)) Assert.Fail($"{entry} is gone");
        var claimed = upgrade.Ready && !now.upgrade.Ready ? upgrade.Piece : null;
        foreach (var piece in MapObjectFacade.AllMapObjectInstances)
        {
            if (!pieces.TryGetValue(piece.GetID(), out var before))
            {
                Owe(PriceOf(piece));
                continue;
            }
            if (piece is not MapObjectLevelInstance levelled) continue;
            for (var level = before.Level + 1; level <= levelled.Level; level++)
                if (claimed == piece.GetID()) claimed = null;
                else Owe(levelled.GetLevel(level).CrystalCost);
        }
        Assert.Null(claimed);
        if (now.upgrade.Runs && !upgrade.Runs)
            Owe(MapObjectFacade.AllMapObjectInstances.OfType<MapObjectLevelInstance>().First(piece => piece.GetID() == now.upgrade.Piece).LevelUpGoldCost);
        Assert.False(building && now.expansions > expansions, "What is being built was paid for, and then something else was claimed");
        for (var number = expansions + 1; number <= now.expansions; number++)
            if (!built) Owe(ExpansionRepository.Instance.GetByID($"{number}")!.CrystalCost);
        if (now.building && !building) Owe(Expansions.NextExpansion!.GoldCost);
        foreach (var design in now.designs.Except(designs)) Owe(ShopCustomizationRepository.Instance.GetByID(design)!.Price);

        var (goldPaid, crystalsPaid) = (gold - now.gold, crystals - now.crystals);
        // Time that was bought: the price falls while one looks at it.
        if (upgrade.Runs && !now.upgrade.Runs && crystalsPaid > crystalsDue) crystalsDue += Math.Min(rushUpgrade, crystalsPaid - crystalsDue);
        if (building && now.built && crystalsPaid > crystalsDue) crystalsDue += Math.Min(rushExpansion, crystalsPaid - crystalsDue);
        Assert.Equal((goldDue, crystalsDue), (goldPaid, crystalsPaid));
        return now;
    }
}
