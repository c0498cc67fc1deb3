namespace NSCustomer.Save;

using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSExpansion;
using NSMap.View;
using NSTutorial;

/// <summary>Who waits at the counter. Customers who are still walking are forgotten when the game is closed.</summary>
public sealed class Customers
{
    [Saved] List<CustomerInstance> readyToBuy = [];
    [Saved] List<string> readyIntroStories = [];
    /// <summary>Whoever closes the game in the middle hears her again.</summary>
    [NotSaved] string? nowTelling;
    [NotSaved] Timer? nextCustomer;

    public List<CustomerInstance> ReadyToBuy => [.. readyToBuy];
    public void AddReadyToBuy(CustomerInstance customer) => readyToBuy.AddUnique(customer);
    public void RemoveReadyToBuy(CustomerInstance customer) => readyToBuy.Remove(customer);

    // ---- who comes next

    /// <summary>As long as the game runs; the goods on the racks now say how long it takes.</summary>
    public void SetNextCustomerTimer()
    {
        nextCustomer = Timer.For(CustomerSystemRepository.Instance.CustomerSystem.SpawnTime);
        nextCustomer.Task!.Then(NextCustomerTimerEnded);
    }

    void NextCustomerTimerEnded()
    {
        SetNextCustomerTimer();
        SendNewCustomer();
    }

    /// <summary>Any heroine the player has heard of, unless the shop is full.</summary>
    public void SendNewCustomer()
    {
        if (MapView.Instance.CustomersInShopCount >= ExpansionController.Instance.ExpansionHolder.Expansion.maxCustomersInShop) return;
        if (Profile.Instance.ProfileData!.Quests.QuestHeroes.AllQuestHeroes.PickRandom(hero => CanCome(hero.GetID())) is { } next)
            CustomerController.Instance.SendNewCustomer(new CustomerInstance(next.Customer));
    }

    bool CanCome(string id) =>
        CustomersRepository.Instance.GetByID(id) != null && !CustomerSystemRepository.Instance.CustomerSystem.IsCustomerForbiden(id)
        && !MapView.Instance.IsCharacterInShop(id) && !MapView.Instance.IsProposalCharacterInShop(id) && !readyToBuy.Exists(waiting => waiting.GetID() == id);

    // ---- those with something to tell

    public void AddIntroStory(string customerId) => readyIntroStories.AddUnique(customerId);
    public void IntroStarted(string customerId) => nowTelling = customerId;
    public void IntroCompleted(string customerId) => readyIntroStories.Remove(customerId);
    public bool IsIntroStoryReady(CustomerInstance customer) =>
        TutorialController.Instance.TutorialHolder.IsFinished && readyIntroStories.Contains(customer.GetID()) && customer.GetID() != nowTelling;
}
