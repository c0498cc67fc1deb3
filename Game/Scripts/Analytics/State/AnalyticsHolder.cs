namespace NSAnalytics.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Save;
using NSIAP;
using NSIAP.Model;
using NSQuest;
using NSQuest.Save;

/// <summary>Counts what the player did, for the achievements.</summary>
public sealed class AnalyticsHolder : IObserver
{
    [Saved] long saveCreateTime, lastSaveTime, earnedGoldFromSellingItems, craftedItemsCount, componentSpendCount;
    [Saved] List<KeyIntPair> resoursesSpent = [];
    [Saved] long questCompletedCount, energySpendCount, mostKestraGoldSpend;

    public long EarnedGoldFromSellingItems => earnedGoldFromSellingItems;
    public long QuestCompletedCount => questCompletedCount;
    public long EnergySpendCount => energySpendCount;
    public long ComponentSpendCount => componentSpendCount;
    public long ResourcesSpentCount => resoursesSpent.Sum(pair => (long)pair.Value);

    static long Now => TimerController.Instance.Now;

    public void Reinstance()
    {
        if (saveCreateTime == 0) saveCreateTime = Now;
        ProfileController.Instance.Attach(this);
        CustomerController.Instance.Attach(this);
        CraftController.Instance.Attach(this);
        QuestController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    [ObserverMethod] void OnSaveProfile() => lastSaveTime = Now;
    [ObserverMethod] void OnSellItem(CustomerInstance customer) => earnedGoldFromSellingItems += customer.SellGoldPrice.Value;

    [ObserverMethod]
    void OnCraftBlueprint(CraftedBlueprint crafted)
    {
        craftedItemsCount++;
        var recipe = CraftController.Instance.Craft.GetBlueprintHolder(crafted.Blueprint.GetID())!.GetResourcesCost();
        foreach (var part in recipe.OfType<BlueprintRecipeResource>())
            if (resoursesSpent.Find(spent => spent.GetID() == part.GetID()) is { } known) known.Value += part.Amount;
            else resoursesSpent.Add(new(part.GetID(), part.Amount));
        componentSpendCount += recipe.OfType<BlueprintRecipeComponent>().Sum(part => part.Amount);
    }

    [ObserverMethod] void OnQuestRunSuccesfull(QuestRun run) => questCompletedCount++;
    [ObserverMethod] void OnBuyOffer(Offer offer) => mostKestraGoldSpend = Math.Max(mostKestraGoldSpend, offer.price);

    [ObserverMethod]
    void OnTakeCurrency(Currency currency)
    {
        if (currency.GetID() == Energy.Id) energySpendCount += currency.Value;
    }
}
