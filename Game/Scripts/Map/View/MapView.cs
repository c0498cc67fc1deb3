namespace NSMap.View;

using NSCopperKettle.Base;

/// <summary>The shop's map. Everything that stands or walks on the floor hangs below it.</summary>
public sealed class MapView : MonoSingleton<MapView>
{
    [Authored] ShopPath[] shopPaths = [];
    [Authored] ShopPath? tutorialShopPath;

    internal void Set(ShopPath[] paths) => (shopPaths, tutorialShopPath) = (paths[..^1], paths[^1]);

    /// <summary>Tile (x, y) has its middle at the point (x, y, 0) of this.</summary>
    public Transform MapTransform => Transform;
    public List<ShopPath> ShopPaths => [.. shopPaths];
}
