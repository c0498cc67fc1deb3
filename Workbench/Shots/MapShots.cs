namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSAddressables;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Model;
using NSCustomer.Save;
using NSDecoration;
using NSDecoration.Save;
using NSMap.View;
using NSMapCharacter.View;
using NSMapObject;
using NSRack;
using NSRack.Save;

/// <summary>People in the shop.</summary>
static class MapShots
{
    public static readonly Shot[] All =
    [
        new("shop-people", game =>
        {
            game.OpenShop();
            var walkers = Guests(game, 14);
            game.Run(2.2);
            walkers[0].CharacterBubble.ShowCommentBubble("Gold");
            walkers[1].CharacterBubble.SetupAlertIcon("alert_icon");
            walkers[1].CharacterBubble.ShowBuyButton();
            game.Run(0.5);
        }),
        // The first thing that people see of the game, in the README.
        new("picture", game =>
        {
            game.OpenShop();
            Furnish();
            foreach (var (item, quality) in ((string, string)[])[("Sword_2_1", "Fine"), ("Bow_1_1", "Basic"), ("Staff_2_1", "Epic"), ("Sword_1_1", "Basic"), ("Armor_1_1", "Superior"), ("Robe_2_1", "Basic"), ("Armor_2_1", "Fine")])
                NSInventory.InventoryController.Instance.PutCraftedItems(new CraftedItem(item, quality), 2);
            foreach (var name in (string[])["Colette", "Maren", "Virid"])
            {
                CustomerController.Instance.SendNewCustomer(new CustomerInstance(CustomersRepository.Instance.GetByID(name)!));
                game.Run(3);
            }
            game.Run(1.4);
        }),
        new("shop-counter", game =>
        {
            game.OpenShop();
            foreach (var name in (string[])["Colette", "Ember", "Posy"])
            {
                var customer = new CustomerInstance(new Customer { id = name });
                customer.SetItem(new CraftedItem("Sword_2_1", "Basic"));
                CustomerController.Instance.Customers.AddReadyToBuy(customer);
                CustomerController.Instance.SendNewCustomer(customer);
            }
            CustomerController.Instance.SendNewCustomer(new CustomerInstance(new Customer { id = "Odile" }));
            game.Run(11.5);
        }),
    ];

    /// <summary>Everybody wanders about on her own.</summary>
    public static List<MapCharacterView> Guests(HeadlessGame game, int count)
    {
        List<MapCharacterView> walkers = [];
        foreach (var person in Enumerable.Range(0, count).Select(i => People.All.ElementAt(i % People.All.Count())))
            AddressablesController.Instance.GetPrefab(person.Name + "_Chibi", template =>
            {
                var walker = MapView.Instance.Put(template!).Require<MapCharacterView>();
                walkers.Add(walker);
                walker.SpawnToTile(walker.GetRandomFreeTile()!);
                Wander(walker);
            });
        game.Until(() => walkers.Count == count, "the guests");
        return walkers;
    }

    static void Wander(MapCharacterView walker)
    {
        walker.CurrentAction = () => walker.MoveToRandomTile([walker.GetRandomFreeTile()!], () => Wander(walker));
        walker.CurrentAction();
    }

    /// <summary>A shop as somebody may have it after some evenings.</summary>
    static void Furnish()
    {
        var data = Profile.Instance.ProfileData!;
        foreach (var (id, x, y, flip) in ((string, int, int, bool)[])
        [
            ("Rug", 2, 5, false), ("Umbrella Barrel", 0, 4, false), ("Cat Cushion", 7, 9, false), ("Floor Lamp", 8, 10, false),
            ("Fireplace", 5, 11, false), ("Potted Fern", 1, 11, false), ("Potted Fern", 11, 7, false), ("Bookcase", 11, 5, false),
            ("Tea Table", 8, 4, false), ("Standing Clock", 11, 0, false), ("Globe", 3, 11, false),
        ])
        {
            var piece = new DecorationInstance(DecorationRepository.Instance.GetByID(id)!, new Tile(x, y));
            if (flip) piece.Flip();
            data.Decorations.AddToShop(piece);
            MapObjectController.Instance.CreateMapObject(piece);
        }
        var rack = new RackInstance(RackRepository.Instance.GetByID("Armor Rack")!, new Tile(3, 8));
        data.Racks.AddToShop(rack);
        MapObjectController.Instance.CreateMapObject(rack);
    }
}
