namespace NSCopperKettle.Start;

using System.Globalization;
using System.Numerics;
using NSExpansion;
using NSExpansion.View;
using NSMap.View;
using NSShopCustomization.View;

/// <summary>
/// Answers the template keys of the shop's looks, "Expansion3": rooms, street and town for the floor that the player has then.
/// One builder serves all rows of the table.
/// </summary>
static class ExpansionTemplates
{
    const string Prefix = "Expansion";

    public static Func<object>? Find(string key) =>
        key.StartsWith(Prefix, StringComparison.Ordinal)
        && int.TryParse(key.AsSpan(Prefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var count)
        && ExpansionRepository.Instance.GetByID($"{count}") != null
            ? () => Make(key, count) : null;

    static SceneObject Make(string key, int count)
    {
        var rows = ExpansionRepository.Instance.GetAll().Take(count + 2).ToArray();
        var bought = SizeOf(count);
        var root = new SceneObject(key);
        var ground = MapParts.Group(root, "ground", MapLayers.Ground);
        TownLook.Build(ground, root, bought, SizeOf(rows));
        var look = root.Add<ExpansionPrefab>();
        ShopLook.Build(look, ground, MapParts.Group(root, "walls", MapLayers.Walls), rows.Take(count + 1).SelectMany(ShopLook.PartsOf), bought);
        return root;
    }

    /// <summary>The shop after so many extensions.</summary>
    public static Vector2 SizeOf(int count) => SizeOf(ExpansionRepository.Instance.GetAll().Take(count + 1));

    /// <summary>All pieces of floor together are a rectangle with its corner at the origin.</summary>
    static Vector2 SizeOf(IEnumerable<NSExpansion.Model.Expansion> rows) =>
        rows.Aggregate(Vector2.Zero, (size, row) => Vector2.Max(size, new Vector2(row.originTile.X + row.width, row.originTile.Y + row.height)));
}
