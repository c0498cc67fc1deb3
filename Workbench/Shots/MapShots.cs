namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using Hollix;
using NSAddressables;
using NSCopperKettle;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Model;
using NSCustomer.Save;
using NSMap;
using NSMap.View;
using NSMapCharacter.View;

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
}
