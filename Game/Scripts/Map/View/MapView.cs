namespace NSMap.View;

using System.Numerics;
using NSCharacterProposal.View;
using NSCopperKettle.Base;
using NSCustomer.View;
using NSMapObject;
using NSMapObject.Save;
using NSMapObject.View;
using NSTutorial;

/// <summary>
/// The shop's map. Everything that stands or walks on the floor hangs below it. Who visits the shop is known by each kind of
/// <see cref="MapGuests{T}"/>.
/// </summary>
public sealed class MapView : MonoSingleton<MapView>
{
    [Authored] ShopPath[] shopPaths = [];
    [Authored] ShopPath? tutorialShopPath;

    internal void Set(ShopPath[] paths) => (shopPaths, tutorialShopPath) = (paths[..^1], paths[^1]);

    /// <summary>Tile (x, y) has its middle at the point (x, y, 0) of this.</summary>
    public Transform MapTransform => Transform;

    protected override void WhenCreated() => MapObjectController.Instance.Attach(this);

    [ObserverMethod]
    void OnCreateMapObject(MapObjectInstance instance) =>
        new SceneObject("MapObjectLoader", MapTransform.Object).Add<MapObjectLoader>().LoadMapObject(instance);

    // ---- who is here, or on the way

    public int CustomersInShopCount => CustomersOnMap.Instance.Count;
    public bool IsCharacterInShop(string characterId) => CustomersOnMap.Instance.IsHere(characterId);
    public bool IsProposalCharacterInShop(string characterId) => ProposalsOnMap.Instance.IsHere(characterId);

    // ---- the street

    public List<ShopPath> ShopPaths => [.. shopPaths];

    /// <summary>Until the tutorial is finished everybody comes and goes by the same one.</summary>
    public List<ShopPath> ActiveShopPaths =>
        tutorialShopPath == null || TutorialController.Instance.TutorialHolder.IsFinished ? ShopPaths : [tutorialShopPath];

    /// <summary>A copy of a template on the map, upright.</summary>
    /// <param name="at">In the world; none is the template's own place.</param>
    public SceneObject Put(SceneObject template, Vector3? at = null)
    {
        var copy = template.Copy(null);
        if (at is { } place) copy.Transform.LocalPosition = place;
        copy.SetParent(MapTransform.Object);
        return copy;
    }
}
