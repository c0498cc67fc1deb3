namespace CopperKettle.Tests.Progress;

using NSBuilding;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft;
using NSCustomer;
using NSCustomer.Save;
using NSDaily;
using NSDiary;
using NSDiary.Save;
using NSGacha;
using NSGameTask;
using NSGameTask.Model;
using NSGameTask.Save;
using NSIAP;
using NSResource;
using NSReward.Model;

public class TaskTests
{
    static GameTaskController Tasks => GameTaskController.Instance;
    static GameTaskHolder Board => Tasks.DailyTaskHolder;

    static CustomerInstance Customer(string item)
    {
        var customer = new CustomerInstance(CustomersRepository.Instance.GetByID("Colette")!);
        customer.SetItem(new NSCraft.Save.CraftedItem(item, "Basic"));
        return customer;
    }

    static NSCraft.Save.CraftedBlueprint Crafted(string item, float seconds) => new(new(item, "Basic"), seconds);

    /// <summary>What happens, told as its controller tells it, and the steps that each kind makes of it.</summary>
    public static readonly TheoryData<string, string, Action, int> Deeds = new()
    {
        { "SellItem", "9|Weapons", () => CustomerController.Instance.NotifyAll("OnSellItem", Customer("Sword_1_1")), 1 },
        { "SellItem", "9|Clothes", () => CustomerController.Instance.NotifyAll("OnSellItem", Customer("Sword_1_1")), 0 },
        { "RaiseOrLowerPrice", "9", () => CustomerController.Instance.NotifyAll("OnDiscountItem", Customer("Sword_1_1")), 1 },
        { "SurchargeItem", "9", () => CustomerController.Instance.NotifyAll("OnDiscountItem", Customer("Sword_1_1")), 0 },
        { "SuggestItem", "9", () => CustomerController.Instance.NotifyAll("OnChangeItem", Customer("Sword_1_1")), 1 },
        { "SuccessfulFlirt", "9", () => CustomerController.Instance.NotifyAll("OnSmallTalkSuccess", Customer("Sword_1_1")), 1 },
        { "SuccessfulFlirt", "9|Emma", () => CustomerController.Instance.NotifyAll("OnSmallTalkSuccess", Customer("Sword_1_1")), 0 },
        { "CraftItem", "9|Item", () => CraftController.Instance.NotifyAll("OnCraftedBlueprintPickup", Crafted("Sword_1_1", 20)), 1 },
        { "CraftItemTierBonus", "9|Item", () => CraftController.Instance.NotifyAll("OnCraftedBlueprintPickup", Crafted("Sword_3_1", 20)), 3 },
        { "CraftItemByItemTime", "999", () => CraftController.Instance.NotifyAll("OnCraftedBlueprintPickup", Crafted("Sword_1_1", 20.5f)), 20 },
        { "SpendResource", "999|Iron", () => CraftController.Instance.NotifyAll("OnCraftBlueprint", Crafted("Sword_1_1", 20)), 4 },
        { "GatherResources", "999", () => ResourceController.Instance.ResourcesAdded(Profile.Instance.ProfileData!.Resources.GetResourceInstance("Iron")!, 7), 7 },
        { "BuildingTick", "99", () => BuildingController.Instance.NotifyAll("OnBuildingInvested", BuildingController.Instance.Buildings.BuildingInstances[0], 5), 5 },
        { "GetAffinity", "999", () => DiaryController.Instance.NotifyAll("OnGiveGiftsToGirl", Profile.Instance.ProfileData!.Girls.GirlInstances.FirstOrDefault(), new GiftInstance(GiftRepository.Instance.GetByID("Flowers")!), 3), 3 * 10 },
        { "DailyLogin", "9", () => DailyController.Instance.NotifyAll("OnNewDayStarted"), 1 },
        { "PullGacha", "99", () => GachaController.Instance.NotifyAll("OnBuyGachaRoll", new List<Reward>(), GachaController.Instance.GachaHolder.Banners[0], Crystal.ValueOf(1), 10), 10 },
        { "GetHeroShards", "99|Emma", () => GachaController.Instance.NotifyAll("OnFreeGachaRoll", new List<Reward> { new ShardReward("Emma|4"), new ShardReward("Blair|9") }, GachaController.Instance.GachaHolder.Banners[0]), 4 },
        { "ByIapOffer", "9|Marlo's Detour", () => IAPController.Instance.NotifyBuyOffer(OfferRepository.Instance.GetByID("Marlo's Detour")!), 1 },
        // Half a bar of 50.
        { "SpendEnergy", "1", () => CurrenciesController.Instance.TakeCurrency(Energy.ValueOf(CurrenciesController.Instance.MaxEnergy / 2)), 50 },
    };

    [Theory]
    [MemberData(nameof(Deeds))]
    public void A_deed_moves_the_tasks_that_ask_for_it(string kind, string arguments, Action deed, int steps)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var counted = 0;
        var task = Property.CreateInstance<GameTaskInstance>(new KeyStringPair(kind, arguments))!;
        task.Setup(more => counted += more);
        deed();
        Assert.Equal(steps, counted);
        task.Detach();
        deed();
        Assert.Equal(steps, counted);
    }

    [Fact]
    public void One_tap_collects_all_that_is_finished_and_opens_the_chests_that_it_pays()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        foreach (var task in Board.DailyTaskInstances.Take(2)) task.StepCompleted(1000);
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/Daily_Sell/claimButton");
        Assert.Equal(2, Board.DailyTaskInstances.Count(task => task.Claimed));
        Assert.Equal(40, Board.Tokens);
        game.Run(1);
        game.Tap("ItemsReceived/continue");
        game.Run(1);
        game.Tap("GameTaskPanel/Chest2/Button");
        Assert.Equal([true, true, false, false, false], Board.GameTaskGroup.ChestRewards.Select(Board.IsChestClaimed));
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(15, true)]
    [InlineData(5, false)]
    public void Boards_turn_over_at_midnight_also_while_the_game_is_closed(int hoursAway, bool isNew)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        Board.DailyTaskInstances[1].StepCompleted(3);
        game.CloseAndPlayOn(TimeSpan.FromHours(hoursAway));
        game.OpenShop();
        Assert.Equal(isNew ? 0 : 3, Board.DailyTaskInstances[1].Step);
        // The new day counts on the new board.
        Assert.True(Board.DailyTaskInstances[0].Completed);
        Assert.InRange(Board.Timer!.Remaining, TimeSpan.Zero, TimeSpan.FromDays(1));
    }

    [Fact]
    public void The_first_steps_follow_each_other_to_the_last()
    {
        using var game = HeadlessGame.Start("late").OpenShop();
        var steps = Tasks.OnboardingTaskHolder;
        for (var left = OnboardingTaskRepository.Instance.GetCount(); left > 0; left--)
        {
            Assert.False(steps.IsCompletedAll);
            var id = steps.OnboardingTask!.GetID();
            Tasks.OnboardingTaskClaimReward();
            if (!steps.IsCompleted && steps.OnboardingTask?.GetID() == id) steps.SetNextOnboardingTask();
        }
        Assert.True(steps.IsCompletedAll);
        game.Run(0.5);
        game.Tap("BottomMenu/tasks");
        Assert.False(game.IsShown("GameTaskPanel/noviceTab"));
    }
}
