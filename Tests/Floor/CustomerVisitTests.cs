namespace CopperKettle.Tests.Floor;

using NSCopperKettle.Model.Map;
using NSCustomer;
using NSCustomer.Model;
using NSCustomer.Save;
using NSCustomer.View;
using NSMap;
using NSMap.View;
using NSMapCharacter.View;
using NSMapObject;

public class CustomerVisitTests
{
    static CustomerController Customers => CustomerController.Instance;

    static CustomerInstance Customer(string name) => new(new Customer { id = name });

    static MapCharacterView[] Walkers => [.. Hollix.Scenes.All<CustomerView>().Select(customer => customer.Require<MapCharacterView>())];

    [Fact]
    public void A_visit_leads_from_the_street_to_the_goods_and_out_again()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Customers.SendNewCustomer(Customer("Colette"));
        Assert.True(MapView.Instance.IsCharacterInShop("Colette"));
        game.Until(() => Walkers.Length == 1, "her figure");
        game.Until(() => game.IsShown("MapCharacterBubble/commentText"), "her comment");
        Assert.True(MapController.Instance.ShopTileMap.Contains(MapController.Instance.GetMapTile(Walkers[0].Transform.Position)));
        game.Until(() => MapView.Instance.CustomersInShopCount == 0, "her way home");
        Assert.Empty(Walkers);
        Assert.Empty(Customers.Customers.ReadyToBuy);
        game.AssertNoComplaints();
    }

    [Fact]
    public void During_the_first_hour_furniture_in_the_door_keeps_nobody_out()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var counter = NSCounter.CounterController.Instance.CounterHolder;
        MapController.Instance.Lift(counter);
        counter.SetOriginTile(NSMap.View.MapView.Instance.ActiveShopPaths.Single().ShopEntrance);
        MapController.Instance.PutDown(counter);
        Customers.SendNewCustomer(Customer("Colette"));
        game.Until(() => game.IsShown("MapCharacterBubble/commentText"), "her comment");
    }

    [Fact]
    public void Who_waits_speaks_with_her_hands_and_carries_home_what_she_bought()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var customer = Customer("Emma");
        customer.SetItem(new("Sword_1_1", "Basic"));
        NSInventory.InventoryController.Instance.PutCraftedItems(customer.CraftedItem!, 1);
        Customers.Customers.AddReadyToBuy(customer);
        Customers.SendNewCustomer(customer);
        game.Until(() => Walkers.Length == 1, "her figure");
        game.Run(4);
        var figure = Walkers[0].Object.First<Figure>()!;
        Assert.InRange(figure.FindBone("armR")!.Angle, 30, 90);
        Customers.SellItem(customer);
        game.Run(0.5);
        Assert.Equal(Sprites.Find("Sword_1_1"), figure.Load);
        Assert.InRange(figure.FindBone("armL")!.Angle, 55, 65);
    }

    [Fact]
    public void Who_finds_no_way_to_the_counter_is_missed()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        NSInventory.InventoryController.Instance.PutCraftedItems(new("Sword_1_1", "Basic"), 1);
        var counter = NSCounter.CounterController.Instance.CounterHolder.TileGrid;
        var lamp = NSDecoration.DecorationRepository.Instance.GetByID("Floor Lamp")!;
        var around = MapController.Instance.ShopTileMap.Tiles.Where(tile =>
            tile.X >= counter.X - 1 && tile.X <= counter.X + counter.Width && tile.Y >= counter.Y - 1 && tile.Y <= counter.Y + counter.Height);
        foreach (var tile in around.ToArray()) MapController.Instance.PutDown(new NSDecoration.Save.DecorationInstance(lamp, tile));
        Customers.SendNewCustomer(new CustomerInstance(CustomersRepository.Instance.GetByID("Colette")!));
        game.Until(() => game.Text().Contains("Colette can't get to the counter."), "the reason");
    }

    [Fact]
    public void Somebody_without_a_figure_takes_nobodys_place()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Customers.SendNewCustomer(Customer("Nobody"));
        game.Run(0.2);
        Assert.Equal(0, MapView.Instance.CustomersInShopCount);
    }

    [Fact]
    public void Who_waits_to_buy_is_there_again_after_a_new_start_and_follows_the_counter()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        string[] names = ["Colette", "Emma", "Blair"];
        foreach (var name in names)
        {
            var customer = Customer(name);
            customer.SetItem(new("Sword_1_1", "Basic"));
            Customers.Customers.AddReadyToBuy(customer);
        }
        game.CloseAndPlayOn();
        for (var start = 0; start < 2; start++)
        {
            game.OpenShop();
            game.Until(() => Walkers.Length == 3, "three customers");
            game.Run(0.1);
            Assert.All(Walkers, walker => Assert.True(walker.IsNextToCounter()));
            Assert.Equal(names, Customers.Customers.ReadyToBuy.Select(c => c.GetID()));
            if (start == 0) GameController.Instance.RestartGame();
        }

        var counter = NSCounter.CounterController.Instance.CounterHolder;
        MapController.Instance.Lift(counter);
        counter.SetOriginTile(new Tile(9, 5));
        MapController.Instance.PutDown(counter);
        MapObjectController.Instance.MapObjectChangedPosition(counter);
        game.Run(4);
        Assert.All(Walkers, walker => Assert.True(walker.IsNextToCounter()));
        Assert.Equal(3, Customers.Customers.ReadyToBuy.Count);
        game.Run(0.5);
        game.Tap(Walkers[0].CharacterBubble.GetBuyButton().Object);
        Assert.True(game.IsShown("CustomerPanel/content"));
        Customers.NotifyAll("OnRefuseCustomer", Customers.Customers.ReadyToBuy[0]);
        game.Until(() => MapView.Instance.CustomersInShopCount == 2, "one to leave");
    }

    [Fact]
    public void Who_waits_to_buy_can_be_pressed_herself()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var customer = Customer("Colette");
        customer.SetItem(new("Sword_1_1", "Basic"));
        Customers.Customers.AddReadyToBuy(customer);
        game.CloseAndPlayOn();
        game.OpenShop();
        game.Until(() => Walkers.Length == 1, "the customer");
        game.Run(1);
        var body = Walkers[0].Object.Find("Body/Figure")!;
        game.TapAt(Camera.Main!.WorldToScreen(body.Transform.Position + new System.Numerics.Vector3(0, 0.5f, 0)));
        Assert.True(game.IsShown("CustomerPanel/content"));
    }
}
