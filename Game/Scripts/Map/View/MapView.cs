namespace NSMap.View;

using System.Numerics;
using NSAddressables;
using NSCharacterProposal;
using NSCharacterProposal.Save;
using NSCharacterProposal.View;
using NSCopperKettle.Base;
using NSCustomer;
using NSCustomer.Save;
using NSCustomer.View;
using NSMapCharacter;
using NSMapCharacter.View;
using NSMapObject;
using NSMapObject.Save;
using NSMapObject.View;
using NSTutorial;

/// <summary>
/// The shop's map. Everything that stands or walks on the floor hangs below it. It decides nothing about visits: it brings
/// whoever is sent.
/// </summary>
public sealed class MapView : MonoSingleton<MapView>
{
    [Authored] ShopPath[] shopPaths = [];
    [Authored] ShopPath? tutorialShopPath;

    readonly HashSet<string> customersInShop = [], proposalCharactersInShop = [];

    internal void Set(ShopPath[] paths) => (shopPaths, tutorialShopPath) = (paths[..^1], paths[^1]);

    /// <summary>Tile (x, y) has its middle at the point (x, y, 0) of this.</summary>
    public Transform MapTransform => Transform;

    protected override void WhenCreated()
    {
        MapObjectController.Instance.Attach(this);
        CustomerController.Instance.Attach(this);
        CharacterProposalController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnCreateMapObject(MapObjectInstance instance) =>
        new SceneObject("MapObjectLoader", MapTransform.Object).Add<MapObjectLoader>().LoadMapObject(instance);

    // ---- the street

    public List<ShopPath> ShopPaths => [.. shopPaths];

    /// <summary>Until the tutorial is finished everybody comes and goes by the same one.</summary>
    public List<ShopPath> ActiveShopPaths =>
        tutorialShopPath == null || TutorialController.Instance.TutorialHolder.Finished ? ShopPaths : [tutorialShopPath];

    // ---- who is there

    public int CustomersInShopCount => customersInShop.Count;
    public bool IsCharacterInShop(string characterId) => customersInShop.Contains(characterId);
    public bool IsProposalCharacterInShop(string characterId) => proposalCharactersInShop.Contains(characterId);

    public void RemoveMapCharacterView(MapCharacterView view)
    {
        customersInShop.Remove(view.CharacterName);
        proposalCharactersInShop.Remove(view.CharacterName);
    }

    [ObserverMethod]
    void OnSendNewCustomer(CustomerInstance customer) => Bring(customersInShop, customer.GetID(), customer.GetID() + "_Chibi", template =>
    {
        var path = ActiveShopPaths.PickRandom()!;
        var figure = Put(template, path.SpawnPosition);
        figure.Add<CustomerView>().Setup(customer, path);
        return figure;
    });

    [ObserverMethod]
    void OnSendCharacterProposal(CharacterProposalInstance proposal) => Bring(proposalCharactersInShop, proposal.GetID(), proposal.PrefabId, template =>
    {
        var path = ActiveShopPaths.PickRandom()!;
        var figure = Put(template, path.SpawnPosition);
        figure.Add<CharacterProposalView>().Setup(proposal, path);
        return figure;
    });

    [ObserverMethod]
    void OnSpawnCharacterProposal(CharacterProposalInstance proposal) => Bring(proposalCharactersInShop, proposal.GetID(), proposal.PrefabId, template =>
    {
        var figure = Put(template);
        figure.Add<CharacterProposalView>().Spawn(proposal);
        return figure;
    });

    /// <summary>Counts from now on, though the figure comes later; one that never comes takes nobody's place.</summary>
    void Bring(HashSet<string> guests, string id, string key, Func<SceneObject, SceneObject> make)
    {
        guests.Add(id);
        AddressablesController.Instance.GetPrefab(key, template =>
        {
            if (!IsAlive || template == null) return;
            var figure = make(template);
            // Who finds no place is gone again.
            if (figure.IsAlive) MapCharacterController.Instance.MapCharacterCreated(figure.Require<MapCharacterView>());
        }, () => guests.Remove(id));
    }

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
