namespace NSCustomer.View;

using System.Collections;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSCounter;
using NSCraft.Save;
using NSCustomer.Save;
using NSMap;
using NSMap.View;
using NSMapCharacter.View;
using NSMapObject;
using NSMapObject.Save;
using NSQuillet;
using NSRack.Save;
using NSTutorial;

/// <summary>
/// A customer's way through the shop: in from the street, to the goods, to the counter, and out again. Each step is the
/// walker's current action, so that it is done again when furniture is moved.
/// </summary>
public sealed class CustomerView : View
{
    const string AlertIcon = "alert_icon";

    CustomerInstance customer = null!;
    ShopPath path = null!;
    MapCharacterView walker = null!;

    MapCharacterBubble Bubble => walker.CharacterBubble;

    public void Setup(CustomerInstance customerInstance, ShopPath shopPath)
    {
        (customer, path, walker) = (customerInstance, shopPath, Require<MapCharacterView>());
        walker.CharacterName = customer.GetID();
        walker.OnDestroyAction += Detach;
        Bubble.SetupTapAction(OpenPanel);
        CustomerController.Instance.Attach(this);
        TutorialController.Instance.Attach(this);
        if (!CustomerController.Instance.Customers.ReadyToBuy.Contains(customer)) GoToShop();
        else if (walker.SpawnNextToCounter()) WaitAtCounter();
        else walker.DestroyMapCharacter();
    }

    void Detach()
    {
        CustomerController.Instance.Detach(this);
        TutorialController.Instance.Detach(this);
    }

    void OpenPanel()
    {
        UIController.Instance.ShowMainScreen();
        CustomerController.Instance.ShowCustomerPanel(customer);
    }

    /// <summary>Whoever is in a story or in another place doesn't hear the shop.</summary>
    static void Sound([SoundId] string id)
    {
        if (!PlaceGround.IsOpen && !QuilletController.Instance.IsPlaying) SoundController.Instance.PlaySound(id);
    }

    // ---- in

    void GoToShop()
    {
        walker.CurrentAction = null;
        walker.Run(walker.MoveTo(path.PathToShop, Enter));
    }

    void Enter()
    {
        walker.CurrentAction = Enter;
        if (FindWayIn() is { } tile) walker.Run(walker.MoveTo([tile], FindItem));
        else walker.ExitMap();
    }

    /// <summary>During the first hour all come by the same door: when furniture stands in it they squeeze in beside it, or nobody would ever buy.</summary>
    Tile? FindWayIn()
    {
        if (MapController.Instance.ShopTileMap.Contains(path.ShopEntrance)) return path.ShopEntrance;
        return TutorialController.Instance.TutorialHolder.IsFinished ? null : walker.GetRandomFreeTileAroundTileGrid(new TileGrid(1, 1, path.ShopEntrance), 0);
    }

    public void SpawnAtShopEntrance()
    {
        walker.StopRoutines();
        walker.SpawnToTile(path.ShopEntrance);
        Enter();
    }

    // ---- something she wants

    static List<RackInstance> Racks => Profile.Instance.ProfileData!.Racks.InShop;

    /// <summary>It stays on its rack: whoever is sold it first has it.</summary>
    void FindItem()
    {
        Sound("CustomerEnters");
        walker.CurrentAction = FindItem;
        var wishes = customer.Customer.ItemTypes;
        bool IsWished(KeyCraftedItemPair slot) => wishes.Contains(slot.Value.Blueprint.Type);
        if (Racks.PickRandom(rack => rack.Slots.Exists(IsWished) && IsWithinReach(rack)) is not { } rack)
        {
            LookAround();
            return;
        }
        customer.SetItem(rack.Slots.PickRandom(IsWished)!.Value);
        GoToRack(rack);
    }

    void GoToRack(RackInstance rack)
    {
        walker.CurrentAction = () => GoToRack(rack);
        walker.MoveToMapObject(rack, Admire);
    }

    void Admire()
    {
        Bubble.ShowCommentBubble(CustomerCommentsRepository.Instance.GetPositiveCommentsViewItem());
        walker.CurrentAction = () => walker.SpawnToFreeTile(Admire);
        walker.Run(walker.WaitTime(Chance.Range(2f, 5f), GoToCounter));
        walker.Gesture("Look");
    }

    // ---- nothing she wants

    void LookAround()
    {
        walker.CurrentAction = LookAround;
        var rack = Racks.PickRandom();
        var goal = rack != null && IsWithinReach(rack) ? rack : MapObjectFacade.AllMapObjectInstancesInShop.PickRandom(IsWithinReach);
        if (goal == null) walker.ExitMap();
        else walker.MoveToMapObject(goal, Complain);
    }

    bool IsWithinReach(MapObjectInstance piece) => walker.GetFreeTilesAroundTileGrid(piece.TileGrid).Count > 0;

    void Complain()
    {
        Bubble.ShowCommentBubble(CustomerCommentsRepository.Instance.GetNegativeCommentsViewItem());
        walker.CurrentAction = () => walker.SpawnToFreeTile(Complain);
        walker.Run(walker.WaitTime(Chance.Range(2f, 5f), LeaveWithNothing));
        walker.Gesture("Shrug");
    }

    void LeaveWithNothing()
    {
        Sound("CustomerUnhappy");
        walker.ExitShop();
    }

    // ---- at the counter

    void GoToCounter()
    {
        Bubble.HideAllBubbles();
        walker.CurrentAction = GoToCounter;
        if (walker.MoveToMapObject(CounterController.Instance.CounterHolder, ReadyToBuy)) return;
        // Whoever is in a window or a story can't make room, and where others wait all around it nothing is wrong.
        if (Keys.TopWindow != null || walker.IsCounterCrowded) return;
        InfoText.Instance.ShowInfoText(LocalizationRepository.GetText("CounterOutOfReach", LocalizationRepository.GetText(customer.GetID())), 4);
    }

    void ReadyToBuy()
    {
        Sound("CustomerWants");
        WaitAtCounter();
    }

    void WaitAtCounter()
    {
        walker.CurrentAction = StayAtCounter;
        walker.SetIdle();
        walker.Run(Ask());
        if (!UIController.Instance.HideMapCharacters) Bubble.Show();
        CustomerController.Instance.Customers.AddReadyToBuy(customer);
        if (CustomerController.Instance.Customers.IsIntroStoryReady(customer)) Bubble.SetupAlertIcon(AlertIcon);
        else ShowItem();
        Bubble.ShowBuyButton();
        CustomerController.Instance.CustomerReadyToBuy(customer);
    }

    /// <summary>Whoever had to step aside may have ended up behind the counter: she comes round to the front again.</summary>
    void StayAtCounter()
    {
        var canStay = walker.IsNextToCounter();
        walker.SpawnToFreeTile(() =>
        {
            if (canStay) walker.Run(Ask());
            else GoToCounter();
        });
    }

    /// <summary>With her hands, as long as nobody comes; in between she waits, and less and less patiently.</summary>
    IEnumerator Ask()
    {
        walker.Gesture("Greet");
        yield return Wait.Seconds(2.6);
        while (true)
        {
            walker.Gesture("Haggle");
            yield return Wait.Seconds(6.4);
            walker.Gesture("Wait");
            yield return Wait.Seconds(16);
        }
    }

    void LeaveCounter()
    {
        walker.StopRoutines();
        walker.ExitShop();
    }

    void ShowItem()
    {
        if (customer.CraftedItem is { } item) Bubble.SetupCraftedItem(item);
    }

    // ---- what happens elsewhere

    [ObserverMethod]
    void OnSellItem(CustomerInstance sold)
    {
        if (sold != customer) return;
        Celebration.Instance.Show(Transform.Position, "CustomerContent", size: 0.6f);
        if (sold.CraftedItem is { } bought) walker.Carry(bought.Id);
        LeaveCounter();
    }

    [ObserverMethod]
    void OnRefuseCustomer(CustomerInstance refused)
    {
        if (refused != customer) return;
        Sound("CustomerUnhappy");
        LeaveCounter();
    }

    [ObserverMethod] void OnChangeItem(CustomerInstance other) => ShowItemIfMeant(other);
    [ObserverMethod] void OnStartCustomerIntroStory(CustomerInstance other) => ShowItemIfMeant(other);

    void ShowItemIfMeant(CustomerInstance other)
    {
        if (other == customer) ShowItem();
    }

    [ObserverMethod]
    void OnFinishTutorial()
    {
        var customers = CustomerController.Instance.Customers;
        if (customers.ReadyToBuy.Contains(customer) && customers.IsIntroStoryReady(customer)) Bubble.SetupAlertIcon(AlertIcon);
    }
}
