namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Save;
using NSInventory;
using NSRack;
using NSRack.View;
using NSTutorial.View;

/// <summary>Customers in the shop and at the counter, and the racks they look at.</summary>
static class CounterShots
{
    static Shot In(string name, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        foreach (var (item, quality, amount) in stock) InventoryController.Instance.PutCraftedItems(new CraftedItem(item, quality), amount);
        CurrenciesController.Instance.Take(Energy.ValueOf(12));
        steps(game);
        game.Run(0.7);
    });

    static readonly (string, string, int)[] stock =
    [
        ("Sword_1_1", "Basic", 3), ("Sword_2_1", "Fine", 1), ("Staff_1_1", "Basic", 4), ("Staff_3_1", "Superior", 1), ("Bow_2_1", "Epic", 1),
        ("Robe_1_1", "Basic", 3), ("Robe_2_1", "Fine", 2), ("Ring_2_1", "Fine", 2), ("Ring_1_1", "Basic", 2), ("Armor_1_1", "Legendary", 1),
    ];

    /// <summary>They come in from the street with their minds made up.</summary>
    static void Wait(HeadlessGame game, params (string Name, string Item, string Quality)[] customers)
    {
        foreach (var (name, item, quality) in customers)
        {
            var customer = new CustomerInstance(CustomersRepository.Instance.GetByID(name)!);
            customer.SetItem(new CraftedItem(item, quality));
            CustomerController.Instance.Customers.IntroCompleted(name);
            CustomerController.Instance.Customers.AddReadyToBuy(customer);
            CustomerController.Instance.SendNewCustomer(customer);
        }
        game.Run(1);
        CustomerController.Instance.ShowCustomerPanel(CustomerController.Instance.Customers.ReadyToBuy[0]);
        game.Run(0.7);
    }

    static void Talk(HeadlessGame game, string name, string item, bool succeeds)
    {
        Wait(game, (name, item, "Fine"));
        Chance.Use(new Sure(succeeds ? 0 : 0.999f));
        game.Tap("CustomerPanel/smallTalk");
    }

    sealed class Sure(float value) : IChance
    {
        public float Next() => value;
        public int Next(int min, int max) => min;
    }

    public static readonly Shot[] All =
    [
        In("haggling", game => Wait(game, ("Colette", "Sword_1_1", "Basic"), ("Emma", "Ring_2_1", "Fine"), ("Virid", "Bow_2_1", "Basic"))),
        In("haggling-newcomer", game =>
        {
            Profile.Instance.ProfileData!.TutorialHolder.AddHiddenTypes(typeof(TutorialHiddenGameObjectHaggling));
            Wait(game, ("Colette", "Sword_1_1", "Basic"));
        }),
        In("haggling-restock", game => Wait(game, ("Virid", "Bow_2_1", "Basic"), ("Emma", "Ring_2_1", "Fine"))),
        In("haggling-luck", game => Wait(game, ("Virid", "Bow_2_1", "Fine"))),
        In("haggling-surcharge", game =>
        {
            Wait(game, ("Odile", "Staff_1_1", "Basic"));
            game.Tap("CustomerPanel/surcharge");
        }),
        In("haggling-discount", game =>
        {
            Wait(game, ("Blair", "Sword_2_1", "Fine"));
            game.Tap("CustomerPanel/discount");
        }),
        In("haggling-smile", game => Talk(game, "Emma", "Ring_2_1", succeeds: true)),
        In("haggling-small-talk", game =>
        {
            Talk(game, "Emma", "Ring_2_1", succeeds: true);
            game.Run(4);
        }),
        In("haggling-small-talk-lost", game => Talk(game, "Tamsin", "Robe_2_1", succeeds: false)),
        In("haggling-suggest", game =>
        {
            Wait(game, ("Ysra", "Staff_1_1", "Basic"));
            game.Tap("CustomerPanel/choose");
        }),
        In("haggling-locked", game =>
        {
            Wait(game, ("Colette", "Sword_2_1", "Fine"));
            InventoryController.Instance.LockCraftedItem(new CraftedItem("Sword_2_1", "Fine"));
            game.Tap("CustomerPanel/sell");
        }),
        In("haggling-no-energy", game =>
        {
            // What she brought can't be given back.
            Talk(game, "Tamsin", "Robe_2_1", succeeds: true);
            CurrenciesController.Instance.Take(Energy.ValueOf(CurrenciesController.Instance.GetValue(Energy.Id)));
            game.Run(2);
            game.Tap("CustomerPanel/refuse");
        }),
        In("haggling-sold", game =>
        {
            Wait(game, ("Colette", "Sword_2_1", "Fine"), ("Emma", "Ring_2_1", "Fine"));
            game.Tap("CustomerPanel/sell");
        }),
        In("rack", _ => RackController.Instance.OpenRackContentWindow(RackController.Instance.Racks.InShop[0])),
        In("rack-choice", game =>
        {
            var rack = RackController.Instance.Racks.InShop[0];
            RackController.Instance.OpenRackContentWindow(rack);
            game.Run(0.3);
            game.Tap(Scenes.All<RackContentButton>().First().Object);
            game.Run(0.1);
            RackController.Instance.OpenRackContentInventory(rack.Rack.Slots[0]);
        }),
        In("rack-choice-empty", game =>
        {
            foreach (var stack in InventoryController.Instance.CraftedItems.GetAllStacks().ToArray()) InventoryController.Instance.TakeCraftedItems(stack.Item, stack.Amount);
            var rack = RackController.Instance.Racks.InShop[0];
            RackController.Instance.OpenRackContentWindow(rack);
            game.Run(0.3);
            RackController.Instance.OpenRackContentInventory(rack.Rack.Slots[0]);
        }),
        In("customers", game =>
        {
            Chance.Seed(4);
            foreach (var name in (string[])["Colette", "Virid", "Emma", "Tamsin"])
                CustomerController.Instance.SendNewCustomer(new CustomerInstance(CustomersRepository.Instance.GetByID(name)!));
            game.Run(12);
        }),
    ];
}
