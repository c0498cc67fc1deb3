namespace CopperKettle.Tests.Trade;

using System.Globalization;
using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Model;
using NSCraft.View;
using NSCustomer;
using NSCustomer.View;
using NSInventory;
using NSMapCharacter.View;
using NSRack;
using NSResource;
using NSResource.Save;

/// <summary>Somebody plays a whole working day, and writes down what the buttons promise.</summary>
public sealed class LongTradeTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("taught", seed: 7).OpenShop();
    readonly Dictionary<string, int> resources = [];
    long gold, energy, goods;
    int sold, crafted;

    public void Dispose() => game.Dispose();

    static long Held(string currency) => CurrenciesController.Instance.GetValue(currency);
    static long Store => InventoryController.Instance.CraftedItems.Count();
    static int CountOf(string resource) => ResourceController.Instance.Resources.GetResourceInstance(resource)?.Count ?? 0;
    long Shown(string path) => long.Parse(game.Text("CustomerPanel/" + path), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
    static SceneObject? First<T>(Func<T, bool> wanted) where T : Component => Scenes.All<T>().FirstOrDefault(part => part.Object.Active && wanted(part))?.Object;

    /// <summary>What the town sends is written down when it arrives.</summary>
    sealed class Delivery(Dictionary<string, int> resources) : IObserver
    {
        [ObserverMethod] void OnResourcesAdded(ResourceInstance resource, int amount) => resources[resource.GetID()] = resources.GetValueOrDefault(resource.GetID()) + amount;
    }

    [Fact]
    public void Eight_hours_of_trade_with_twenty_restarts_add_up_to_the_last_unit()
    {
        Open();
        for (var day = 0; day < 20; day++)
        {
            for (var visit = 0; visit < 8; visit++)
            {
                game.Skip(TimeSpan.FromMinutes(3));
                Collect();
                Craft();
                Serve();
                Check();
            }
            game.CloseAndPlayOn();
            game.OpenShop();
            Open();
            Check();
        }
        Assert.True(sold > 100 && crafted >= sold, $"{crafted} crafted, {sold} sold");
        game.AssertNoComplaints();
    }

    void Open()
    {
        if (sold + crafted == 0) (gold, energy, goods) = (Held("Gold"), Held("Energy"), Store);
        foreach (var row in ResourceRepository.Instance.GetAll())
        {
            // More may have come while nobody looked, but nothing may be gone.
            Assert.True(CountOf(row.GetID()) >= resources.GetValueOrDefault(row.GetID()));
            resources[row.GetID()] = CountOf(row.GetID());
        }
        ResourceController.Instance.Attach(new Delivery(resources));
        foreach (var hero in CustomersRepository.Instance.GetAll()) CustomerController.Instance.Customers.IntroCompleted(hero.GetID());
    }

    void Check()
    {
        Assert.Equal((gold, energy, goods), (Held("Gold"), Held("Energy"), Store));
        Assert.All(resources, known => Assert.Equal(known.Value, CountOf(known.Key)));
        Assert.All(resources.Values, count => Assert.True(count >= 0));
        foreach (var shown in RackController.Instance.Racks.ItemsOnRacks.GroupBy(item => item))
            Assert.True(shown.Count() <= InventoryController.Instance.CraftedItems.Count(shown.Key));
    }

    void Collect()
    {
        game.CloseWindows();
        while (First<CraftedItemView>(craft => craft.IsCompleted) is { } ready && InventoryController.Instance.CanPutCraftedItemAmount(1))
        {
            game.Tap(ready);
            game.Run(0.1);
            game.CloseWindows();
            goods++;
        }
    }

    void Craft()
    {
        var craft = CraftController.Instance.Craft;
        while (craft.FreeSlotCount > 0)
        {
            game.Tap("BottomMenu/craft");
            game.Run(0.2);
            var cards = Scenes.All<ItemViewCraft>().Where(card => card.Object.Active).ToArray();
            var (card, before) = (cards[crafted % cards.Length], craft.CraftedBlueprints.Count);
            game.Tap(card.Object);
            game.CloseWindows();
            if (craft.CraftedBlueprints.Count == before) return;
            crafted++;
            foreach (var part in craft.GetBlueprintHolder(craft.CraftedBlueprints[^1].Blueprint.GetID())!.GetResourcesCost().OfType<BlueprintRecipeResource>())
                resources[part.GetID()] -= part.Amount;
        }
    }

    void Serve()
    {
        while (First<MapCharacterBubble>(bubble => IsWithinReach(bubble.GetBuyButton()) && bubble.Object.Parent!.Get<CustomerView>() != null) is { } bubble)
        {
            // Nobody stands still: whoever steps in between is served instead.
            game.TapAt(HeadlessGame.PlaceOf(bubble.Require<MapCharacterBubble>().GetBuyButton().Object));
            game.Run(0.2);
            while (game.IsShown("CustomerPanel/content")) Trade();
            game.CloseWindows();
        }
    }

    void Trade()
    {
        var cap = CurrenciesController.Instance.MaxEnergy;
        foreach (var way in (string[])(sold % 3 == 0 ? ["surcharge", "discount"] : sold % 3 == 1 ? ["discount"] : []))
        {
            if (!game.Object("CustomerPanel/" + way).Require<Button>().CanUse) continue;
            energy = Math.Clamp(energy + Shown(way + "/energyText"), 0, cap);
            Press(way);
            game.Run(0.7);
        }
        if (!game.IsShown("CustomerPanel/sell"))
        {
            if (game.IsShown("CustomerPanel/refuseEnergy")) energy = Math.Clamp(energy + Shown("refuseEnergyText"), 0, cap);
            Press("refuse");
            game.Run(0.4);
            return;
        }
        gold += Shown("priceText");
        energy = Math.Min(energy + Shown("sellEnergyText"), cap);
        goods--;
        sold++;
        Press("sell");
        game.Run(0.4);
        CloseOthers();
    }

    /// <summary>A new level is told when it is calm, and that may be in the middle of the next sale.</summary>
    void Press(string way)
    {
        CloseOthers();
        game.Tap("CustomerPanel/" + way);
    }

    void CloseOthers()
    {
        while (Keys.TopWindow is KeyWindow { Object: var window } && window.Name != "suggestionView") game.Press(Key.Escape);
    }

    /// <summary>Where two stand close together, the one in front is served first.</summary>
    static bool IsWithinReach(Button button) =>
        button.Object.Active && Pointer.At(HeadlessGame.PlaceOf(button.Object))?.InParents<Button>() == button;
}
