namespace NSCustomer.Save;

using NSTutorial;

/// <summary>Who waits at the counter. Customers who are still walking are forgotten when the game is closed.</summary>
public sealed class Customers
{
    [Saved] List<CustomerInstance> readyToBuy = [];
    [Saved] List<string> readyIntroStories = [];

    public List<CustomerInstance> ReadyToBuy => [.. readyToBuy];
    public void AddReadyToBuy(CustomerInstance customer) => readyToBuy.AddUnique(customer);
    public void RemoveReadyToBuy(CustomerInstance customer) => readyToBuy.Remove(customer);

    public void SetNextCustomerTimer() { }
    public void SendNewCustomer() { }

    public void AddIntroStory(string customerId) => readyIntroStories.AddUnique(customerId);
    public void IntroCompleted(string customerId) => readyIntroStories.Remove(customerId);
    public bool IsIntroStoryReady(CustomerInstance customer) =>
        TutorialController.Instance.TutorialHolder.IsFinished && readyIntroStories.Contains(customer.GetID());
}
