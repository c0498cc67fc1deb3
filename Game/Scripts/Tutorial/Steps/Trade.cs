namespace NSTutorial.Model;

using NSCopperKettle.Base;
using NSCustomer;
using NSCustomer.Save;
using NSCustomer.View;
using NSMap.View;
using NSMapCharacter;
using NSMapCharacter.View;
using NSTutorial.View;

// The first customer.

public sealed class Trade_02_WaitForColette : TutorialStep
{
    public Trade_02_WaitForColette()
    {
        Tutorial.DisableInput();
        Hear(MapCharacterController.Instance);
        if (!Visit.IsUnderWay) Visit.Begin();
        else GoOn<Trade_03_SellItem>();
    }

    /// <summary>She doesn't have to come down the whole street.</summary>
    [ObserverMethod]
    void OnMapCharacterCreated(MapCharacterView walker)
    {
        if (walker.CharacterName != Trade_03_SellItem.ColetteId) return;
        walker.Object.Get<CustomerView>()?.SpawnAtShopEntrance();
        GoOn<Trade_03_SellItem>();
    }
}

public sealed class Trade_03_SellItem : TutorialStep
{
    public const string ColetteId = "Colette";

    public Trade_03_SellItem()
    {
        Hear(CustomerController.Instance);
        Lead(new Way(
            Place.On<TutorialSellButton>(),
            Place.Bubble(ColetteId).Saying("TutorialWaitForCustomer"))
        { Waits = () => !Visit.IsWaitingToBuy });
        Say("TutorialWaitForCustomer");
        SendAgain();
    }

    /// <summary>She was on her way when the game was closed, or found nothing on the rack.</summary>
    void SendAgain() => When(() => !Visit.IsUnderWay, () =>
    {
        Visit.Begin();
        When(() => Visit.IsUnderWay, SendAgain);
    });

    [ObserverMethod]
    void OnSellItem(CustomerInstance customer)
    {
        if (customer.GetID() == ColetteId) GoOn<Trade_04_CounterInfo>();
    }
}

/// <summary>Colette's visit to the shop.</summary>
static class Visit
{
    const string Colette = Trade_03_SellItem.ColetteId;

    public static bool IsWaitingToBuy => CustomerController.Instance.Customers.ReadyToBuy.Exists(c => c.GetID() == Colette);
    public static bool IsUnderWay => MapView.Instance.IsCharacterInShop(Colette);
    public static void Begin() => CustomerController.Instance.SendNewCustomer(new CustomerInstance(CustomersRepository.Instance.GetByID(Colette)!));
}

public sealed class Trade_04_CounterInfo() : WatchStep<Furniture_01_Story_tut_03>(2);
