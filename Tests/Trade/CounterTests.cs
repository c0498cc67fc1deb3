namespace CopperKettle.Tests.Trade;

using System.Numerics;
using NSCopperKettle.Model;
using NSCraft.Save;
using NSCraft.View;
using NSCustomer;
using NSCustomer.Save;
using NSCustomer.View;
using NSInventory;
using NSMapCharacter.View;
using NSRack;

public sealed class CounterTests
{
    static readonly CraftedItem sword = new("Sword_1_1", "Basic");

    static CurrenciesController Wallet => CurrenciesController.Instance;
    static long Gold => Wallet.GetValue(NSCopperKettle.Model.Gold.Id);
    static Customers Customers => CustomerController.Instance.Customers;
    static IEnumerable<SceneObject> BuyBubbles => Scenes.All<CustomerView>().Select(view => view.Require<MapCharacterView>().CharacterBubble.GetBuyButton().Object).Where(bubble => bubble.Active);

    static void OpenPanel(HeadlessGame game)
    {
        game.Run(0.5);
        game.Tap(BuyBubbles.First());
        // What she has to tell comes first, once.
        game.SkipStory();
    }

    [Fact]
    public void A_sword_is_crafted_shown_and_sold_by_pressing_buttons()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Tap("BottomMenu/craft");
        game.Run(0.5);
        game.Tap(Scenes.All<ItemViewActive>().First(card => card.Object.Active).Object);
        game.Run(1);
        game.Until(() => Scenes.All<CraftedItemView>().Any(craft => craft.IsCompleted), "the sword");
        game.Tap(Scenes.All<CraftedItemView>().First().Object);
        Assert.Equal([sword], RackController.Instance.Racks.ItemsOnRacks);

        var before = Gold;
        for (var i = 0; i < 10 && !BuyBubbles.Any(); i++) game.Run(20);
        Assert.Equal(sword, Customers.ReadyToBuy[0].CraftedItem);
        OpenPanel(game);
        game.Tap("CustomerPanel/sell");
        Assert.Equal(before + 30, Gold);
        Assert.Empty(RackController.Instance.Racks.ItemsOnRacks);
        Assert.True(game.IsShown("BottomMenu") && !game.IsShown("CustomerPanel/content"));
        game.Run(5);
        Assert.Equal($"{Gold}", game.Text("GoldView"));
        game.AssertNoComplaints();
    }

    /// <summary>She has seen something and waits.</summary>
    static CustomerInstance Arrive(HeadlessGame game, string name = "Colette", string item = "Sword_1_1", int stock = 2)
    {
        if (stock > 0) InventoryController.Instance.PutCraftedItems(new CraftedItem(item, "Basic"), stock);
        var customer = new CustomerInstance(CustomersRepository.Instance.GetByID(name)!);
        customer.SetItem(new CraftedItem(item, "Basic"));
        Customers.IntroCompleted(name);
        Customers.AddReadyToBuy(customer);
        CustomerController.Instance.SendNewCustomer(customer);
        game.Run(0.5);
        return customer;
    }

    [Fact]
    public void Whoever_waits_when_the_game_is_closed_waits_at_the_counter_again_as_she_was()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game);
        OpenPanel(game);
        game.Tap("CustomerPanel/discount");
        game.CloseAndPlayOn(TimeSpan.FromHours(9));
        game.OpenShop();
        game.Until(() => BuyBubbles.Any(), "her bubble");
        Assert.True(Scenes.All<MapCharacterView>().Single(walker => walker.CharacterName == "Colette").IsNextToCounter());
        OpenPanel(game);
        Assert.Equal("15", game.Text("CustomerPanel/priceText"));
        game.Tap("CustomerPanel/sell");
        Assert.Empty(Customers.ReadyToBuy);
        game.AssertNoComplaints();
    }

    static SceneObject Bubble(string name) => Scenes.All<MapCharacterView>().Single(walker => walker.CharacterName == name).CharacterBubble.GetBuyButton().Object;
    static bool ShowsSword(string name) => Bubble(name).First<CraftedItemQualityView>() is { Object.Active: true };

    /// <summary>Wants a sword, and has never been heard.</summary>
    static void SendWithStory(string name)
    {
        Customers.AddIntroStory(name);
        var customer = new CustomerInstance(CustomersRepository.Instance.GetByID(name)!);
        customer.SetItem(sword);
        Customers.AddReadyToBuy(customer);
        CustomerController.Instance.SendNewCustomer(customer);
    }

    [Fact]
    public void Whoever_waits_when_the_first_hour_ends_has_something_to_tell()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        game.SkipStory();
        SendWithStory("Emma");
        game.Run(0.5);
        Assert.True(ShowsSword("Emma"));
        NSTutorial.TutorialController.Instance.FinishTutorial();
        game.Run(0.5);
        Assert.False(ShowsSword("Emma"));
    }

    [Fact]
    public void Her_bubble_says_whether_she_has_something_to_tell_or_wants_to_buy()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        InventoryController.Instance.PutCraftedItems(sword, 2);
        foreach (var name in (string[])["Colette", "Emma"]) SendWithStory(name);
        game.Run(0.5);
        foreach (var (name, next) in (ReadOnlySpan<(string, string)>)[("Colette", "Emma"), ("Emma", "")])
        {
            Assert.False(ShowsSword(name));
            game.Tap(Bubble(name));
            Assert.Equal(0, game.Object("CustomerPanel").Require<OpacityGroup>().Alpha);
            game.Until(() => game.IsShown("StoryScreen"), "her story");
            game.SkipStory();
            Assert.Equal(1, game.Object("CustomerPanel").Require<OpacityGroup>().Alpha);
            game.Press(Key.Escape);
            Assert.True(ShowsSword(name));
            if (next != "") Assert.False(ShowsSword(next));
        }
        game.Tap(Bubble("Colette"));
        game.Run(0.5);
        Assert.False(game.IsShown("StoryScreen"));
        game.Tap("CustomerPanel/sell");
        Assert.Single(Customers.ReadyToBuy);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Before_the_next_one_has_told_her_story_one_can_only_leave(bool leaves)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game);
        SendWithStory("Emma");
        game.Run(0.5);
        game.Tap(Bubble("Colette"));
        game.Tap("CustomerPanel/sell");
        var smallTalk = game.Object("CustomerPanel/smallTalk").Require<Button>();
        Assert.False(smallTalk.CanUse);
        if (leaves)
        {
            game.Press(Key.Escape);
            game.Run(3);
            Assert.Equal((false, false), (game.IsShown("CustomerPanel/content"), game.IsShown("StoryScreen")));
            return;
        }
        game.Until(() => game.IsShown("StoryScreen"), "her story");
        Assert.False(smallTalk.CanUse);
        game.SkipStory();
        Assert.True(smallTalk.CanUse);
    }

    [Fact]
    public void Whoever_closes_the_game_while_she_introduces_herself_hears_her_again()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        InventoryController.Instance.PutCraftedItems(sword, 2);
        SendWithStory("Colette");
        foreach (var isHeard in (bool[])[false, true])
        {
            game.Until(() => BuyBubbles.Any(), "her bubble");
            Assert.False(ShowsSword("Colette"));
            game.Tap(Bubble("Colette"));
            game.Until(() => game.IsShown("StoryScreen"), "her story");
            if (isHeard) game.SkipStory();
            game.CloseAndPlayOn();
            game.OpenShop();
        }
        game.Until(() => BuyBubbles.Any(), "her bubble");
        Assert.True(ShowsSword("Colette"));
    }

    [Fact]
    public void However_many_wait_each_bubble_can_be_read_and_pressed()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        foreach (var name in (string[])["Colette", "Ember", "Posy"])
        {
            var customer = new CustomerInstance(new NSCustomer.Model.Customer { id = name });
            customer.SetItem(sword);
            Customers.AddReadyToBuy(customer);
            CustomerController.Instance.SendNewCustomer(customer);
        }
        CustomerController.Instance.SendNewCustomer(new CustomerInstance(new NSCustomer.Model.Customer { id = "Odile" }));
        // Until the goose has walked by: she stays beside the counter.
        game.Run(14.5);
        var bubbles = Scenes.All<MapCharacterBubble>().Select(bubble => bubble.GetBuyButton().Object).Where(bubble => bubble.Active).ToArray();
        Assert.True(bubbles.Length > 4);
        foreach (var bubble in bubbles)
            foreach (var corner in (Vector2[])[new(-20, -20), new(20, -20), new(-20, 20), new(20, 20)])
                Assert.Equal(bubble, Pointer.At(HeadlessGame.PlaceOf(bubble) + corner)?.InParents<Button>()?.Object);
    }

    [Fact]
    public void Haggling_moves_price_and_energy_and_sending_her_away_gives_the_energy_back()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        static long Energy() => Wallet.GetValue(NSCopperKettle.Model.Energy.Id);
        var customer = Arrive(game);
        OpenPanel(game);
        var full = Energy();
        game.Tap("CustomerPanel/surcharge");
        game.Run(1);
        Assert.Equal("60", game.Text("CustomerPanel/priceText"));
        Assert.Equal(full - customer.SurchargeEnergy.Value, Energy());
        Assert.False(game.Object("CustomerPanel/discount").Require<Button>().CanUse);
        Assert.True(game.IsShown("CustomerPanel/comment"));
        game.Tap("CustomerPanel/refuse");
        Assert.Equal(full, Energy());
        Assert.Empty(Customers.ReadyToBuy);

        // What a discount brought has to be there when she is sent away.
        Wallet.Take(NSCopperKettle.Model.Energy.ValueOf(full));
        customer = Arrive(game, "Emma");
        OpenPanel(game);
        game.Tap("CustomerPanel/surcharge");
        Assert.Equal(1, customer.GoldPriceMultiplier);
        game.Tap("CustomerPanel/discount");
        Wallet.Take(NSCopperKettle.Model.Energy.ValueOf(1));
        game.Tap("CustomerPanel/refuse");
        Assert.Equal([customer], Customers.ReadyToBuy);
        Assert.True(game.IsShown("InfoText/content") && game.IsShown("CustomerPanel/content"));
    }

    [Fact]
    public void With_full_racks_a_discount_brings_no_energy_and_none_is_seen_to_come()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game);
        Wallet.Take(Energy.ValueOf(4));
        OpenPanel(game);
        Assert.Contains("+4", game.Text("CustomerPanel/discount"));
        Wallet.Put(Energy.ValueOf(4));
        game.Run(0.1);
        Assert.Contains("+0", game.Text("CustomerPanel/discount"));
        game.Tap("CustomerPanel/discount");
        game.Run(0.5);
        Assert.DoesNotContain(Scenes.All<NSCopperKettle.View.FlyingItemView>(), energy => energy.Object.Active);
    }

    [Fact]
    public void Whoever_is_sold_to_smiles_a_moment_longer_and_keeps_nobody_waiting()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game);
        Arrive(game, "Emma", "Bow_1_1");
        CustomerController.Instance.ShowCustomerPanel(Customers.ReadyToBuy[0]);
        game.Run(1);
        string Seen() => string.Join(' ', game.Object("CustomerPanel/buyer").All<Figure>().Select(figure => $"{figure.Person} {figure.Face}"));
        game.Tap("CustomerPanel/sell");
        Assert.Equal(("Colette Happy", "Emma"), (Seen(), Customers.ReadyToBuy.Single().GetID()));
        Assert.Equal(new CraftedItem("Bow_1_1", "Basic").Gold.StringValue, game.Text("CustomerPanel/priceText"));
        game.Run(1.3);
        Assert.StartsWith("Emma", Seen());

        // After the last sale the shop can be used at once. She stands where she stood, and nods on.
        static (Vector2, float) PoseOf(Figure figure) => (HeadlessGame.PlaceOf(figure.Object), figure.FindBone("head")!.Angle);
        var (place, head) = PoseOf(game.Object("CustomerPanel/buyer").First<Figure>()!);
        Assert.True(Math.Abs(head) > 2, "She doesn't greet any more.");
        game.Tap("CustomerPanel/sell");
        var (placeNow, headNow) = PoseOf(Scenes.All<Figure>().Single(figure => figure.Face == "Happy"));
        Assert.Equal(place, placeNow);
        Assert.InRange(headNow, head - 1, head + 1);
        game.Tap("BottomMenu/craft");
        Assert.True(game.IsShown("CraftPanel/content"));
        // Nobody is served by an empty counter afterwards.
        CustomerController.Instance.ShowCustomerPanel(Arrive(game, "Blair"));
        Assert.True(game.IsShown("CustomerPanel/buyer"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void Nobody_comes_in_laughing_who_was_not_in_the_mood_for_quick_hands()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game);
        Arrive(game, "Emma");
        CustomerController.Instance.ShowCustomerPanel(Customers.ReadyToBuy[0]);
        game.Run(1);
        Chance.Use(new Fixed(1));
        game.Tap("CustomerPanel/sell");
        game.Tap("CustomerPanel/smallTalk");
        game.Run(1.5);
        Assert.Equal("Worried", game.Object("CustomerPanel/buyer").All<Figure>().Single(figure => figure.Person == "Emma").Face);
    }

    [Fact]
    public void The_purse_tells_a_large_sum_to_the_last_coin()
    {
        using var game = HeadlessGame.Start("taught", language: "de").OpenShop();
        Wallet.Put(NSCopperKettle.Model.Gold.ValueOf(8_921_334 - Gold));
        game.Run(5);
        Pointer.Move(HeadlessGame.PlaceOf(game.Object("GoldView/smoothLerpText")));
        game.Run(0.5);
        Assert.Contains("8.921.334 Gold", game.Text("TooltipView"));
    }

    [Theory]
    [InlineData("sell")]
    [InlineData("refuse")]
    public void A_double_click_is_for_one_customer(string button)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game);
        var next = Arrive(game, "Emma");
        CustomerController.Instance.ShowCustomerPanel(Customers.ReadyToBuy[0]);
        game.SkipStory();
        game.DoubleTap("CustomerPanel/" + button);
        Assert.Equal([next], Customers.ReadyToBuy);
        // Quick hands go on selling with the next press, but send nobody away unseen.
        game.TapAt(Pointer.Position, isSecond: true);
        Assert.Equal(button == "sell", Customers.ReadyToBuy.Count == 0);
    }

    [Fact]
    public void A_double_click_suggests_one_thing()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var customer = Arrive(game);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Armor_1_1", "Basic"), 1);
        OpenPanel(game);
        game.DoubleTap("CustomerPanel/suggest");
        Assert.Equal("Armor_1_1", customer.CraftedItem!.Id);
    }

    /// <summary>She wants this one and no other, and nobody can make it on purpose.</summary>
    [Theory]
    [InlineData("Basic", "Sold out", false)]
    [InlineData("Fine", "Sold out in this quality", true)]
    public void What_only_luck_brings_says_so_when_it_is_sold_out(string quality, string says, bool isLuck)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game, stock: 0).SetItem(new CraftedItem("Sword_1_1", quality));
        OpenPanel(game);
        Assert.Equal(says, game.Text("CustomerPanel/countText"));
        Assert.Equal(isLuck, game.IsShown("CustomerPanel/luckInfo"));
    }

    [Fact]
    public void What_hangs_there_in_a_finer_quality_is_not_called_sold_out_altogether()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game, stock: 0).SetItem(new CraftedItem("Sword_1_1", "Basic"));
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Sword_1_1", "Fine"), 1);
        OpenPanel(game);
        Assert.Equal("Sold out in this quality", game.Text("CustomerPanel/countText"));
    }

    [Fact]
    public void Who_finds_it_sold_out_may_like_something_else()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var customer = Arrive(game, stock: 0);
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Armor_1_1", "Basic"), 1);
        OpenPanel(game);
        Assert.True(game.IsShown("CustomerPanel/restock") && !game.IsShown("CustomerPanel/sell"));
        game.Tap("CustomerPanel/suggest");
        Assert.Equal("Armor_1_1", customer.CraftedItem!.Id);
        Assert.True(game.IsShown("CustomerPanel/sell"));
        // Locked goods are kept, unless the player says so.
        InventoryController.Instance.LockCraftedItem(customer.CraftedItem);
        game.Tap("CustomerPanel/sell");
        Assert.Single(Customers.ReadyToBuy);
        game.Tap("YesNoWindow/yes");
        Assert.Empty(Customers.ReadyToBuy);
        Assert.Equal(0, InventoryController.Instance.CraftedItems.Count());
    }

    [Fact]
    public void What_is_used_up_or_too_dear_is_neither_sold_nor_suggested()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var (customer, goods) = (Arrive(game, stock: 1), InventoryController.Instance);
        foreach (var id in (string[])["Armor_1_1", "Ring_1_1", "Sword_4_1"]) goods.PutCraftedItems(new CraftedItem(id, "Basic"), 1);
        Wallet.Take(Energy.ValueOf(Wallet.GetValue(Energy.Id) - 5));
        OpenPanel(game);
        SceneObject Card(int i) => game.Object("CustomerPanel/choice").All<NSInventory.View.CraftedItemView>(includeInactive: false).ElementAt(i).Object;
        game.Tap("CustomerPanel/choose");
        game.Run(0.2);
        game.Tap(Card(2));
        Assert.Equal(sword, customer.CraftedItem);
        goods.TakeCraftedItems(sword, 1);
        game.Run(0.1);
        Assert.True(game.IsShown("CustomerPanel/restock") && !game.IsShown("CustomerPanel/sell"));
        game.Tap("CustomerPanel/choose");
        // A slip on a lock can be taken back at once.
        foreach (var name in (string[])["lockButton", "unlockButton", "lockButton"]) game.Tap(Card(1).Find(name)!);
        game.Tap(Card(1));
        Assert.Equal((sword, 5L), (customer.CraftedItem, Wallet.GetValue(Energy.Id)));
        // The list is filled again with whatever comes in. The card under the pointer stays lit.
        Wallet.Put(NSCopperKettle.Model.Gold.ValueOf(1));
        game.Run(0.1);
        Assert.True(Card(1).Require<Button>().IsOver);
        game.Press(Key.Escape);
        game.Tap("CustomerPanel/suggest");
        Assert.Equal("Armor_1_1", customer.CraftedItem!.Id);
    }

    [Fact]
    public void What_else_she_would_like_is_seen_from_the_first()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Arrive(game);
        foreach (var kind in (string[])["Sword", "Armor", "Ring"])
            for (var tier = 1; tier <= 5; tier++) InventoryController.Instance.PutCraftedItems(new CraftedItem($"{kind}_{tier}_1", "Basic"), 1);
        OpenPanel(game);
        var list = game.Object("CustomerPanel/pieces").Require<ScrollView>();
        for (var look = 0; look < 2; look++)
        {
            game.Tap("CustomerPanel/choose");
            game.Run(0.2);
            Assert.Equal(0, list.Offset.Y);
            list.VerticalPosition = 0;
            Assert.True(list.Offset.Y > 50);
            game.Press(Key.Escape);
        }
    }

    [Fact]
    public void Small_talk_is_tried_once_and_a_smile_ends_by_itself()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Wallet.Take(Energy.ValueOf(40));
        var customer = Arrive(game);
        OpenPanel(game);
        Chance.Use(new Fixed(0));
        game.Tap("CustomerPanel/smallTalk");
        // A fifth of the 40 that were missing.
        Assert.Equal((true, 18L, -8), (customer.IsSmallTalkSucces, Wallet.GetValue(Energy.Id), customer.EnergyOnRefuse));
        // Whoever is just too late to close it sells her nothing behind it.
        game.Run(1.4);
        game.TapAt(HeadlessGame.PlaceOf(game.Object("FlirtAnimationView/goOn")));
        Assert.True(game.IsShown("FlirtAnimationView/content"));
        game.Run(4);
        Assert.False(game.IsShown("FlirtAnimationView/content"));
        Assert.True(game.IsShown("CustomerPanel/smallTalkWon") && !game.IsShown("CustomerPanel/smallTalk"));

        customer = Arrive(game, "Emma");
        game.Tap("CustomerPanel/next");
        Chance.Use(new Fixed(1));
        // Without a smile, a second Enter sells nothing either.
        Focus.Reach(game.Object("CustomerPanel/smallTalk").Require<Button>());
        for (var i = 0; i < 2; i++) game.Press(Key.Enter);
        Assert.Equal((true, 14L, 0), (customer.IsSmallTalkFailed, Wallet.GetValue(Energy.Id), customer.EnergyOnRefuse));

        Arrive(game, "Virid");
        game.Tap("CustomerPanel/next");
        Chance.Use(new Fixed(0));
        game.Tap("CustomerPanel/smallTalk");
        var gold = Gold;
        // Again and again, with quick hands: the first ends it, and the others sell nothing behind it.
        for (var i = 0; i < 5; i++)
        {
            game.Run(0.4);
            game.Press(Key.Enter);
        }
        game.Run(0.5);
        Assert.False(game.IsShown("FlirtAnimationView/content"));
        Assert.True(game.IsShown("CustomerPanel/smallTalkWon"));
        Assert.Equal(gold, Gold);
    }

    sealed class Fixed(float value) : IChance
    {
        public float Next() => value;
        public int Next(int min, int max) => min;
    }
}
