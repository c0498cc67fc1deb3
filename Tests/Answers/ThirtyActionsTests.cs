namespace CopperKettle.Tests.Answers;

using NSBuilding.View;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSCraft.View;
using NSCustomer;
using NSCustomer.Save;
using NSCustomer.View;
using NSDiary;
using NSDiary.Save;
using NSDiary.View;
using NSInventory;
using NSMapCharacter.View;
using NSMapObject.Save;
using NSMapObject.View;
using NSQuest;
using NSQuest.Save;
using NSQuest.View;
using NSQuillet;
using NSShopCustomization.View;

/// <summary>Whatever the player does, eye and ear have an answer in the next frame.</summary>
public sealed class ThirtyActionsTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("rich", width: 1280, height: 720, seed: 3).OpenShop();
    readonly Witness witness;

    static ProfileData Data => Profile.Instance.ProfileData!;
    static CurrenciesController Wallet => CurrenciesController.Instance;

    public ThirtyActionsTests() => witness = new Witness(game);

    public void Dispose() => game.Dispose();

    void AssertNoneSilent() => Assert.True(witness.Silent.Count == 0, string.Join('\n', witness.Silent));

    void CloseNews()
    {
        game.Run(1);
        game.CloseWindows();
    }

    void CloseNewsOver(string panel)
    {
        game.Run(1);
        game.CloseWindowsOver(panel);
    }

    static SceneObject First<T>(Func<T, bool>? which = null) where T : Component => Scenes.All<T>().First(which ?? (_ => true)).Object;

    static SceneObject Piece(MapObjectInstance piece)
    {
        // A visitor's bubble may hang over it.
        foreach (var bubble in Scenes.All<MapCharacterBubble>().ToArray()) bubble.Object.Destroy();
        return First<MapObjectView>(view => view.Instance == piece);
    }

    [Fact]
    public void Furnishing()
    {
        witness.Tap("open a menu", "GeneralButton", "BottomMenu/design");
        witness.Tap("open a panel", "GeneralButton", "DesignMenu/furniture");
        witness.Tap("take a new rack", "GeneralButton", First<NSInventory.View.RackItem>(card => card.Rack.id == "Weapon Rack"));
        witness.Tap("turn it", "FurnitureDrag", "AddMapObjectInShop/flip", at: Scenes.All<MapObjectView>().Last().Object);
        witness.Tap("buy and place it", "GoldPaid", "AddMapObjectInShop/confirm");
        if (game.IsShown("DesignMenu/done")) game.Tap("DesignMenu/done");
        game.Run(0.5);

        var rack = Data.Racks.InShop[0];
        witness.Tap("choose furniture", "GeneralButton", Piece(rack));
        witness.Tap("lift it", "GeneralButton|FurnitureDrag", "MapObjectSelect/edit");
        witness.Tap("put it down", "GeneralButton|FurnitureDrag", "MapObjectEdit/confirm");
        UIController.Instance.ShowMainScreen();
        game.Run(0.5);
        game.Tap(Piece(rack));
        witness.Tap("look at an upgrade", "GeneralButton", "MapObjectSelect/upgrade");
        witness.Tap("begin an upgrade", "UpgradeBegun", "MapObjectUpgrade/goldPrice");
        game.Skip(TimeSpan.FromHours(2));
        var piece = Piece(rack);
        witness.Tap("finish an upgrade", "UpgradeFinished", piece, at: piece, shines: true);
        CloseNews();

        game.Tap(Piece(rack));
        game.Tap("MapObjectSelect/edit");
        witness.Tap("store it away", "FurnitureDrag|GoodsRacked", "MapObjectEdit/store");
        AssertNoneSilent();
    }

    [Fact]
    public void Building()
    {
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/customize");
        game.Tap(First<CustomizationCard>(card => card.Object.Active && card.Object.Find("nameText")!.Require<Label>().Text == LocalizationRepository.GetText("Chequer")));
        game.Run(0.3);
        game.Tap("ShopCustomizationEdit/price");
        game.Run(0.3);
        witness.Tap("lay a floor", "GoldPaid", "BuyQuestionWindow/price");
        UIController.Instance.ShowMainScreen();
        game.Run(0.5);
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/expandButton");
        game.Run(0.5);
        witness.Tap("build on", "UpgradeBegun", "ExpansionBuy/goldPrice");
        game.Skip(TimeSpan.FromHours(3));
        witness.Tap("open the new room", "WallMoved", "ExpansionSign", shines: true);
        CloseNews();

        game.Tap("BottomMenu/buildings");
        game.Run(0.5);
        witness.Tap("enter a house of the town", "GeneralButton", First<BuildingView>(view => view.Object.All<Label>().Any(label => label.Text == "Forge")));
        witness.Tap("plan an investment", "GeneralButton", "BuildingWindow/plus");
        witness.Tap("invest", "GoldPaid", "BuildingWindow/investGoldPriceText");
        AssertNoneSilent();
    }

    [Fact]
    public void Crafting_and_selling()
    {
        game.Tap("BottomMenu/craft");
        game.Run(0.5);
        witness.Tap("craft", "CraftAnvil", First<ItemViewActive>(card => card.Blueprint.GetID() == "Sword_1_1").Find("craft")!);
        game.Tap("BottomMenu/craft");
        witness.Tap("buy a place at the workbench", "UpgradeFinished", "UnlockCraftingSlots/crystalPrice", shines: true);
        UIController.Instance.ShowMainScreen();
        game.Run(30);
        witness.Tap("collect it", "CraftedItemPickup|Masterpiece", First<CraftedItemView>());
        CloseNews();

        Arrive("Colette");
        witness.Tap("talk to a customer", "CustomerWants|GeneralButton", Bubble);
        game.SkipStory();
        witness.Tap("ask for more", "HaggleSurcharge", "CustomerPanel/surcharge");
        witness.Tap("sell", "SellItem", "CustomerPanel/sell");
        game.Run(2);
        Arrive("Emma");
        game.Tap(Bubble);
        game.SkipStory();
        witness.Tap("ask for less", "HaggleDiscount", "CustomerPanel/discount");
        witness.Tap("make small talk", "SmallTalkWon|SmallTalkLost", "CustomerPanel/smallTalk");
        game.Run(5);
        witness.Tap("send her away", "HaggleRefusal", "CustomerPanel/refuse");
        AssertNoneSilent();
    }

    [Fact]
    public void Having_too_little()
    {
        Wallet.Take(Gold.ValueOf(Wallet.GetValue(Gold.Id)));
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/expandButton");
        game.Run(2);
        witness.Tap("build without gold", "NotEnough", "ExpansionBuy/goldPrice", at: game.Object("GoldView"));
        witness.Tap("be asked for crystals", "GeneralButton", "ExpansionBuy/crystalPrice");
        witness.Tap("pay crystals", "CrystalsPaid", "ExpansionBuy/crystalPrice");
        game.Run(2);
        CloseNews();
        witness.Do("take what isn't there", "NotEnough", () =>
        {
            Wallet.Take(Gold.ValueOf(10));
            game.Run(0.04);
        }, at: game.Object("GoldView"));
        AssertNoneSilent();
    }

    [Fact]
    public void Growing()
    {
        witness.Do("reach a level", "LevelUp", () =>
        {
            PlayerLevelController.Instance.AddExperience(3000);
            game.Run(0.04);
        }, at: game.Object("PlayerLevelView/badge"), shines: true);
        game.Run(1);
        witness.Do("close a window", "GeneralButton", () => game.Press(Key.Escape));
        CloseNews();

        foreach (var task in Data.DailyTaskHolder.DailyTaskInstances.Take(2)) task.StepCompleted(1000);
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/dailyTab");
        game.Run(0.5);
        witness.Tap("collect a reward", "TaskDone", "GameTaskPanel/Daily_Sell/claimButton", shines: true);
        CloseNewsOver("GameTaskPanel");
        witness.Tap("open a chest", "ChestWood", "GameTaskPanel/Chest1/Button", shines: true);
        CloseNews();
        UIController.Instance.ShowMainScreen();

        foreach (var gift in GiftRepository.Instance.GetAll()) Diary.ClaimGiftReward(GiftInstanceStack.NewInstance(new GiftInstance(gift), 4));
        game.Run(3);
        game.Tap("BottomMenu/diary");
        game.Tap("DiaryPanel/workersTab");
        game.Run(0.5);
        game.Tap(First<GirlCard>());
        game.Run(0.5);
        game.Tap(First<GiftCard>());
        game.Run(0.5);
        witness.Tap("give a present", "GiftGiven", "giftingWindow/give");
        CloseNews();
        UIController.Instance.ShowMainScreen();
        game.Run(1);

        foreach (var heroine in CustomersRepository.Instance.GetAll()) QuestController.Instance.Quests.QuestHeroes.AddUnboughtHero(new QuestHero(heroine));
        Wallet.Put(new GachaCrystal(1));
        game.Run(3);
        game.Tap("BottomMenu/gacha");
        game.Run(1);
        game.Tap("GachaPanel/summon1");
        game.Run(0.3);
        witness.Tap("make a wish", "WishCharge|WishShimmer", "BuyQuestionWindow/price");
        AssertNoneSilent();
    }

    [Fact]
    public void Questing()
    {
        game.Tap("BottomMenu/chat");
        game.CloseWindowsOver("Panels/");
        game.TakeItems();
        // It comes with the first person who is marked.
        game.Object("ChatPanel/filter").SetActive(true);
        witness.Tap("flip a switch", "GeneralButton", "ChatPanel/toggle");
        UIController.Instance.ShowMainScreen();
        game.Run(0.5);
        game.Tap("BottomMenu/characters");
        game.Tap(Heroine("Virid"));
        game.Run(0.5);
        witness.Tap("hire a heroine", "HeartRises", "EquipHero/buyHerButton");
        CloseNews();
        UIController.Instance.ShowMainScreen();
        game.Run(0.5);
        game.Tap("BottomMenu/quests");
        game.Run(0.5);
        game.Tap("QuestPanel/place1/ready");
        witness.Tap("choose her for the party", "GeneralButton", Heroine("Virid"));
        witness.Tap("press a locked place", "NotEnough", First<HeroView>(place => place.Object.Find("locked")!.Active).Find("locked")!);
        witness.Tap("send a party", "StartQuest", "PartySelection/startQuestButton");
        game.Run(1);
        game.Skip(TimeSpan.FromMinutes(6));
        witness.Tap("greet a party", "QuestSucces|QuestFailed", First<QuestSlot>(slot => slot.QuestRun is { Completed: true }));
        AssertNoneSilent();
    }

    [Fact]
    public void Being_asked_in_a_story()
    {
        QuilletController.Instance.StartStory("Maren_1", isCancelable: false);
        game.Until(() => game.IsShown("StoryScreen/skipButton"), "the story");
        game.Tap("StoryScreen/skipButton");
        game.Until(() => game.IsShown("StoryScreen/choices"), "the question");
        game.Run(1);
        var skip = game.Object("StoryScreen/skipButton");
        witness.Tap("skip a question", "NotEnough", skip, at: skip);
        witness.Do("leave a story", "NotEnough", () => game.Press(Key.Escape), at: skip);
        AssertNoneSilent();
    }

    static SceneObject Heroine(string id) => First<HeroWindow>(card => card.Customer.GetID() == id);

    static DiaryController Diary => DiaryController.Instance;

    static SceneObject Bubble =>
        Scenes.All<CustomerView>().Select(view => view.Require<MapCharacterView>().CharacterBubble.GetBuyButton().Object).First(bubble => bubble.Active);

    /// <summary>She has seen something and waits.</summary>
    void Arrive(string name)
    {
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Sword_1_1", "Basic"), 2);
        var customer = new CustomerInstance(CustomersRepository.Instance.GetByID(name)!);
        customer.SetItem(new CraftedItem("Sword_1_1", "Basic"));
        CustomerController.Instance.Customers.IntroCompleted(name);
        CustomerController.Instance.Customers.AddReadyToBuy(customer);
        CustomerController.Instance.SendNewCustomer(customer);
        game.Run(1);
    }
}
