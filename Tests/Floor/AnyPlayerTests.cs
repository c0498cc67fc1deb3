namespace CopperKettle.Tests.Floor;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSCustomer;
using NSDecoration;
using NSDecoration.Save;
using NSExpansion;
using NSGacha;
using NSGacha.Save;
using NSInventory;
using NSMap;
using NSMap.View;
using NSMapObject;
using NSMapObject.Save;
using NSMapObject.View;
using NSQuest;
using NSQuest.Save;
using NSReward.Model;

/// <summary>Somebody who presses everything, drags everything anywhere, and asks for what isn't offered.</summary>
public class AnyPlayerTests
{
    /// <summary>The screens through which a shop is furnished.</summary>
    static readonly string[] screens =
    [
        "DesignMenu", "MapObjectSelect", "MapObjectEdit", "AddMapObjectInShop", "MapObjectUpgrade", "MapObjectUpgradeInfoPanel", "FurniturePanel",
        "ExpansionBuy", "ExpansionView", "ExpansionComplete", "ShopCustomizationPanel", "ShopCustomizationEdit",
        "RushWindow", "YesNoWindow", "BuyQuestionWindow", "PlayerLevelUpInfoView", "ItemsReceived",
    ];

    const double Frame = 1 / 60.0;

    readonly Random random = new(7);
    HeadlessGame game = null!;
    string what = "";

    static MapObjectController Objects => MapObjectController.Instance;
    static T? Any<T>(Random random, IReadOnlyList<T> list) => list.Count == 0 ? default : list[random.Next(list.Count)];

    [Fact]
    public void Whatever_is_done_the_floor_stays_whole_and_all_is_paid_once()
    {
        using var game = this.game = HeadlessGame.Start("rich", width: 640, height: 360).OpenShop();
        PlayerLevelController.Instance.Level.AddExperience(100_000);
        Profile.Instance.ProfileData!.TownOrderHolder.TutorialCompleted();
        // Nobody looks at the pictures behind the windows.
        foreach (var ground in Scenes.All<NSCopperKettle.View.Blackener>(includeInactive: true)) ground.Enabled = false;
        (int Share, string Name, Action Do)[] ways =
        [
            (40, "press", PressSomething),
            (14, "tap a piece", () => Tap(PlaceOfAny())),
            (16, "drag a piece", () => DragSomewhere(PlaceOfAny())),
            (4, "look around", () => CameraController.Instance.FocusToScreenInstant(new Tile(random.Next(-4, 24), random.Next(-4, 24)))),
            (3, "wheel", () => Pointer.Scroll(new Vector2(random.Next(640), random.Next(360)), new Vector2(0, random.Next(-3, 4)))),
            (6, "design", () => UIController.Instance.OpenDesignMenu()),
            (6, "main screen", () => UIController.Instance.ShowMainScreen()),
            (3, "wait", () => game.Engine.Step(random.Next(200))),
            (3, "earn", Earn),
            (2, "a customer comes", () => CustomerController.Instance.Customers.SendNewCustomer()),
            (6, "ask for anything", AskForAnything),
        ];
        var total = ways.Sum(way => way.Share);
        var last = new Queue<string>();
        var books = new FloorBooks();
        var other = new OtherPurchases();
        GachaController.Instance.Attach(other);
        QuestController.Instance.Attach(other);
        for (var i = 0; i < 10_000; i++)
        {
            var at = random.Next(total);
            var way = ways.First(way => (at -= way.Share) < 0);
            what = "";
            way.Do();
            do game.Run(Frame);
            while (MapView.Instance.Object.Children.Any(child => child.Get<MapObjectLoader>() != null));
            last.Enqueue($"{way.Name} {what}");
            if (last.Count > 12) last.Dequeue();
            try
            {
                FloorBooks.CheckFloor();
                FloorBooks.CheckRacks();
                if (i % 50 == 0) FloorBooks.CheckSaved();
                books = way.Name == "earn" || other.Made ? new FloorBooks() : books.CheckPaid();
                other.Made = false;
                game.AssertNoComplaints();
            }
            catch (Exception e)
            {
                throw new Exception($"After {i + 1} actions: {e.Message}\n{string.Join('\n', last)}", e);
            }
        }
        UIController.Instance.ShowMainScreen();
        game.Run(1);
        FloorBooks.CheckFloor();
        Assert.True(MapObjectFacade.AllMapObjectInstances.Count > 10);
    }

    void PressSomething()
    {
        var buttons = Scenes.All<Button>().Where(button => screens.Any(screen => IsIn(button.Object, screen))).Select(button => button.Object).ToArray();
        random.Shuffle(buttons);
        if (buttons.FirstOrDefault(IsReached) is not { } button) return;
        what = button.Path;
        Tap(HeadlessGame.PlaceOf(button));
    }

    /// <summary>As quick as a finger can be.</summary>
    void Tap(Vector2 at) => game.Drag(at, at, 0);

    static bool IsReached(SceneObject button) => Pointer.At(HeadlessGame.PlaceOf(button)) is { } hit && IsIn(hit, button.Name);

    static bool IsIn(SceneObject part, string name)
    {
        for (var at = part; at != null; at = at.Parent)
            if (at.Name == name) return true;
        return false;
    }

    Vector2 PlaceOfAny() =>
        Camera.Main != null && Any(random, [.. FloorBooks.Views]) is { } view ? HeadlessGame.PlaceOf(view.Object) + new Vector2(random.Next(-6, 7), random.Next(14)) : default;

    void DragSomewhere(Vector2 from) => game.Drag(from, from + new Vector2(random.Next(-160, 160), random.Next(-100, 100)), random.Next(1, 5));

    /// <summary>Money, and decorations that crowd the floor.</summary>
    void Earn()
    {
        CurrenciesController.Instance.Put(Gold.ValueOf(random.Next(20_000)));
        CurrenciesController.Instance.Put(Crystal.ValueOf(random.Next(60)));
        if (InventoryController.Instance.CanPutCraftedItemAmount(3))
            InventoryController.Instance.PutCraftedItems(new CraftedItem(Any(random, ["Sword_1_1", "Robe_1_1", "Ring_1_1"])!, "Basic"), 3);
        while (!MapController.Instance.IsAnyLifted && Profile.Instance.ProfileData!.Decorations.InShop.Count < 35)
        {
            var gift = new DecorationInstance(Any(random, DecorationRepository.Instance.GetAll())!, Any(random, [.. MapController.Instance.ShopTileMap.Tiles])!);
            if (random.Next(2) == 0) gift.Flip();
            if (!MapController.Instance.CanPlaceInShop(gift.TileGrid)) continue;
            Profile.Instance.ProfileData!.Decorations.AddToShop(gift);
            Objects.CreateMapObject(gift);
        }
    }

    /// <summary>What no window offers at this moment.</summary>
    void AskForAnything()
    {
        var piece = Any(random, MapObjectFacade.AllMapObjectInstancesInShop)!;
        var levelled = piece as MapObjectLevelInstance;
        var way = random.Next(8);
        what = $"{way} {piece.MapObjectId}";
        switch (way)
        {
            case 0: Objects.Store(piece); break;
            case 1: Objects.OpenEditWindow(piece); break;
            case 2: Objects.Popup(piece); break;
            case 3 when levelled != null: Objects.TryClaimUpgrade(MapController.Instance.GetWorldPosition(piece.OriginTile), levelled); break;
            case 4 when levelled is { IsMaxLevel: false }: Objects.OpenUpgradeWindow(levelled); break;
            case 5 when levelled is { IsMaxLevel: false }: Objects.StartUpgrade(levelled); break;
            case 6 when levelled is { IsMaxLevel: false }: Objects.InstantUpgrade(levelled); break;
            case 7: ExpansionController.Instance.ShowExpansionPanel(); break;
        }
    }

    /// <summary>Whoever presses anything makes a wish some day, or opens a place for quests. It isn't furniture.</summary>
    sealed class OtherPurchases : IObserver
    {
        public bool Made;
        [ObserverMethod] void OnBuyGachaRoll(List<Reward> rewards, BannerInstance banner, Currency price, int amount) => Made = true;
        [ObserverMethod] void OnQuestUnlocked(QuestInstance quest) => Made = true;
    }
}
