namespace CopperKettle.Trying;

using NSAchievement;
using NSChainOffer;
using NSCopperKettle.Model;
using NSDailyLogin;
using NSDiary;
using NSGacha;
using NSGameEvent;
using NSGameTask;
using NSIAP;
using NSIAP.Model;
using NSQuillet;
using NSSeasonPass;
using NSTownOrder;

/// <summary>What is hers for the asking: rewards, free offers, wishes, and the stories that gifts bring.</summary>
public sealed partial class Shopkeeper
{
    static DiaryController Diary => DiaryController.Instance;
    bool hasRead;

    /// <summary>One story a visit, when there is nothing else to do.</summary>
    bool ReadDiary()
    {
        var unread = Diary.Girls.UnreadStories;
        var story = Diary.Girls.GirlInstances.SelectMany(girl => girl.Girl.Stories).FirstOrDefault(story => unread.Contains(story.GetID()));
        if (hasRead || story == null) return false;
        hasRead = true;
        Diary.StoryRead(story);
        QuilletController.Instance.StartStory(story.GetID(), isCancelable: true);
        game.Run(2);
        return true;
    }

    void SendOrders()
    {
        var town = TownOrderController.Instance;
        if (town.TownOrderHolder.CurrentTownOrderInstance is { } order)
        {
            if (!order.InProgress) town.AcceptTownOrder();
            if (order.CanSendOrder && order.InProgress) town.SellTownOrder(order);
        }
        foreach (var ready in town.TownOrderHolder.TownOrderInstances.Where(each => each.CanClaimChest).ToArray()) town.ClaimChest(ready);
        if (town.TownOrderHolder.CanClaimCrystals) town.ClaimCrystalsReward();
    }

    void Collect()
    {
        CollectTasks();
        CollectOffers();
        MakeWishes();
        GiveGifts();
        game.Run(1);
    }

    /// <summary>Each to whoever likes it and will soon have a story to tell.</summary>
    static void GiveGifts()
    {
        foreach (var gift in Diary.Gifts.GetAllStacks().SelectMany(stack => Enumerable.Repeat(stack.Item, (int)stack.Amount)).ToArray())
            if (Diary.Girls.GirlInstances.Where(girl => girl.CanReceiveGifts && girl.Girl.GiftIds.Contains(gift.GetID()))
                .MinBy(girl => ((AffinityCount)girl.NextGoal!).AmountNeeded - girl.Affinity) is { } friend)
                Diary.GiveGiftsToGirl(friend, gift, 1);
    }

    static void CollectTasks()
    {
        var tasks = GameTaskController.Instance;
        foreach (var board in (NSGameTask.Save.GameTaskHolder[])[tasks.DailyTaskHolder, tasks.WeeklyTaskHolder])
        {
            tasks.ClaimDailyTasksInHolder(board);
            tasks.ClaimChestRewardInHolder(board);
        }
        while (tasks.OnboardingTaskHolder.IsCompleted) tasks.OnboardingTaskClaimReward();
        var medals = AchievementController.Instance;
        foreach (var chain in medals.Chains)
            while (medals.IsClaimable(chain) && medals.Claim(chain)) { }
        if (SeasonPassController.Instance.SeasonPassHolder.SeasonPassInstance != null) SeasonPassController.Instance.ClaimSeasonPassLevels();
        if (GameEventController.Instance.GameEventHolder.GameEventInstance is not { } road) return;
        foreach (var task in road.WeeklyTasks.Where(week => week.Active).SelectMany(week => week.Tasks).Where(task => task.IsCompleted).ToArray())
            task.ClaimReward();
        GameEventController.Instance.ClaimRewards(road.GameEvent.Rewards);
    }

    static void CollectOffers()
    {
        var days = DailyLoginRewardsController.Instance;
        if (DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { } calendar && days.DailyLoginRewardsHolder.CanClaimFree(calendar))
            days.ClaimDailyLoginReward(calendar, calendar.Rewards[days.DailyLoginRewardsHolder.GetCurrentIndex(calendar)]);
        var trails = ChainOfferController.Instance;
        foreach (var trail in trails.GetChainOffersToShow())
            if (trails.ChainOfferHolder.CurrentStepIndex(trail) is >= 0 and var step && !trail.Steps[step].IsPaid) trails.ClaimFreeStep(trail, step);
        var shelves = IAPController.Instance.CollectionOffersHolder;
        foreach (var shelf in (NSIAP.Save.CollectionOffersInstance[])[shelves.DailyOffers, shelves.WeeklyOffers])
            foreach (var offer in shelf.CurrentOffers.OfType<Offer>().Where(offer => offer.Price == 0 && !shelf.IsBought(offer)).ToArray())
                IAPController.Instance.StartBuyOffer(offer);
    }

    static void MakeWishes()
    {
        var wishes = GachaController.Instance;
        wishes.SkipPullAnimation = true;
        foreach (var banner in wishes.GachaHolder.Banners.Where(banner => banner.Active).Reverse())
        {
            if (banner.IsFreeRollReady) wishes.FreeGachaRoll(banner, 1);
            while (banner.PriceOf(1) is { Value: > 0 } price && Wallet.CanTake(price)) wishes.BuyGachaRoll(banner, price, 1);
        }
    }
}
