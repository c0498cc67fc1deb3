namespace NSDateEvent.Save;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSDaily;
using NSDateEvent.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

/// <summary>How a picnic goes: tea is brewed, spent on questions, and what is guessed right brings the guests closer.</summary>
public sealed class DateEventInstance : Model, IObserver
{
    [Saved] string id = "";
    [Saved] bool introCompleted;
    [Saved] int levelPoints, currentLevelIndex, tokens, timeToTokensIndex, timeToken;
    [Saved] Timer? tokensTimer;
    [Saved] string? targetQuestion;
    [Saved] bool isDailyStoryReady = true;
    [Saved] int dailyStoryIndex;
    [Saved] List<KeyIntPair> gifts = [];
    [Saved] List<string> collectedDateLevelRewards = [];
    [Saved] string? boughtSequenceOffer;
    [Saved] List<KeyIntPair> limitOffers = [];

    DateEventInstance() { }
    public DateEventInstance(DateEvent row) => id = row.GetID();

    static DateEventController Controller => DateEventController.Instance;

    public override string GetID() => id;
    public DateEvent DateEvent => DateEventRepository.Instance.GetByID(id)!;
    /// <summary>Until the event ends.</summary>
    public Timer? Timer { get; private set; }
    public bool IsOver => Timer is { Completed: true };

    // ---- tea

    public int Tokens => tokens;
    public int TimeToTokensIndex => timeToTokensIndex;
    public int TimeToken => timeToken;
    public TimeToTokens CurrentTimeToTokens => DateEvent.TimeToTokens[timeToTokensIndex];
    public Timer? TokensTimer => tokensTimer;
    public bool CanClaimMaxTokens => TokensToClaim == CurrentTimeToTokens.TokensPerMaxTime;

    /// <summary>Nobody has to wait for the first pot.</summary>
    public int TokensToClaim
    {
        get
        {
            var kettle = CurrentTimeToTokens;
            if (tokensTimer is null or { Completed: true }) return kettle.TokensPerMaxTime;
            var left = (float)(tokensTimer.Remaining.TotalSeconds / kettle.MaxTime);
            return (int)MathF.Round((1 - left) * kettle.TokensPerMaxTime);
        }
    }

    public void SetTokens(int n)
    {
        tokens = n;
        Controller.SetDateEventTokens(n);
    }

    public void ClaimTokens()
    {
        var ready = TokensToClaim;
        StartTokensTimer(TimeSpan.FromSeconds(CurrentTimeToTokens.MaxTime));
        SetTokens(tokens + ready);
    }

    void StartTokensTimer(TimeSpan time)
    {
        tokensTimer?.Cancel();
        tokensTimer = Timer.For(time);
        tokensTimer.Task!.Then(Controller.TokensTimerCompleted);
    }

    public void AddDateEventTimeTokens(int n) => timeToken += n;

    /// <summary>A better kettle, always the next one. What is ready in the old one isn't lost.</summary>
    public void BuyTimeToTokensLevel(TimeToTokens level)
    {
        if (timeToken < level.NeededToLevel)
        {
            Controller.OpenDateEventStore();
            return;
        }
        SetTokens(tokens + TokensToClaim);
        timeToken -= (int)level.NeededToLevel;
        timeToTokensIndex++;
        StartTokensTimer(TimeSpan.FromSeconds(CurrentTimeToTokens.MaxTime));
        Controller.BuyTimeToTokensLevel(level);
    }

    // ---- points

    public int LevelPoints => levelPoints;
    public int CurrentLevelIndex => currentLevelIndex;
    public DateEventLevel CurrentDateEventLevel => DateEvent.Levels[currentLevelIndex];
    public bool CanCollectRewards => UnclaimedLevels.Count > 0;
    /// <summary>Reached, and not paid yet.</summary>
    public List<DateEventLevel> UnclaimedLevels => DateEvent.Levels.FindAll(level => levelPoints >= level.NeededToLevel && !IsDateLevelRewardsClaimed(level));
    public bool IsDateLevelRewardsClaimed(DateEventLevel level) => collectedDateLevelRewards.Contains(level.GetID());
    public void DateLevelRewardsCollected(DateEventLevel level) => collectedDateLevelRewards.AddUnique(level.GetID());

    public void AddLevelPoints(int points)
    {
        if (points <= 0) return;
        var levels = DateEvent.Levels;
        levelPoints = (int)Math.Min((long)levelPoints + points, levels[^1].NeededToLevel);
        while (currentLevelIndex < levels.Count - 1 && levelPoints >= CurrentDateEventLevel.NeededToLevel)
        {
            currentLevelIndex++;
            Controller.DateEventLevelUp();
        }
    }

    // ---- gifts

    public List<KeyIntPair> Gifts => [.. gifts];
    /// <summary>As close as can be: a gift would be wasted.</summary>
    public bool IsFriendForGood => levelPoints >= DateEvent.Levels[^1].NeededToLevel;
    public bool CanGiveGift => !IsFriendForGood && gifts.Exists(pair => pair.Value > 0);
    public int GetGiftCount(string giftId) => gifts.Find(pair => pair.GetID() == giftId)?.Value ?? 0;
    public void AddGifts(string giftId, int amount) => Count(gifts, giftId, amount);

    public void GiveGift(KeyIntPair gift)
    {
        AddLevelPoints(gift.Value);
        Count(gifts, gift.GetID(), -1);
    }

    static void Count(List<KeyIntPair> pairs, string id, int amount)
    {
        if (pairs.Find(pair => pair.GetID() == id) is { } pair) pair.Value += amount;
        else pairs.Add(new KeyIntPair(id, amount));
    }

    // ---- stories

    public bool IsIntroCompleted => introCompleted;
    public bool IsDailyStoryReady => isDailyStoryReady;
    public bool CanPlayStory => dailyStoryIndex < DateEvent.DailyStories.Count;
    public int StoryIndex => dailyStoryIndex;
    public string TargetQuestion => string.IsNullOrEmpty(targetQuestion) ? "Question1" : targetQuestion;
    public void IntroCompleted() => introCompleted = true;
    public void SetTargetQuestion(string text) => targetQuestion = text;

    /// <param name="isOfToday">A new day that began meanwhile has a story of its own.</param>
    public void DailyStoryCompleted(bool isOfToday = true)
    {
        dailyStoryIndex++;
        isDailyStoryReady = !isOfToday;
        Controller.CheckDailyStoryNotification();
    }

    [ObserverMethod]
    void OnNewDayStarted()
    {
        isDailyStoryReady = true;
        Controller.CheckDailyStoryNotification();
    }

    // ---- the store

    public int GetOfferPurchseCount(string id) => limitOffers.CountOf(id);
    void UpdateLimitOffers(string id) => Count(limitOffers, id, 1);

    /// <summary>They are sold one after the other.</summary>
    public string? NextSequenceOffer
    {
        get
        {
            var offers = DateEvent.SequenceOffers;
            return string.IsNullOrEmpty(boughtSequenceOffer) ? offers.FirstOrDefault() : offers.SkipWhile(id => id != boughtSequenceOffer).ElementAtOrDefault(1);
        }
    }

    public void BuyDateEventCrystalOffer(DateEventCrystalOffer offer)
    {
        if (GetOfferPurchseCount(offer.GetID()) >= offer.PurchaseLimit || !CurrenciesController.Instance.Take(offer.Price, offer)) return;
        offer.Reward.Claim();
        UpdateLimitOffers(offer.GetID());
        Controller.BuyDateEventCrystalOffer(offer);
    }

    [ObserverMethod]
    void OnBuyOffer(Offer offer)
    {
        if (DateEventRepository.Instance.GetByID(id) is not { } row) return;
        if (row.SequenceOffers.Contains(offer.GetID()))
        {
            boughtSequenceOffer = offer.GetID();
            Controller.BuyDateEventSequenceOffer(offer);
        }
        else if (row.DateEventOffers.Find(sold => sold.offerId == offer.GetID()) is { } sold)
        {
            UpdateLimitOffers(sold.GetID());
            Controller.BuyDateEventOffer(sold);
        }
    }

    // ---- beginning and end

    public void Reinstance()
    {
        DailyController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
        Timer = Timer.For(DateEvent.AvailableUntilDate);
        Timer.Task!.Then(EventEnded);
        // A pot that was ready while the game was closed stays ready.
        if (tokensTimer is { Initialized: true, Completed: false }) StartTokensTimer(tokensTimer.Remaining);
        Controller.DateEventStart(this);
    }

    void EventEnded()
    {
        Controller.ShowRest(PayRest());
        Controller.DateEventFinish(this);
        DailyController.Instance.Detach(this);
        IAPController.Instance.Detach(this);
    }

    /// <summary>It is over: all that was reached and not collected is paid at once. Tea would come too late.</summary>
    public List<Reward> PayRest()
    {
        var rewards = new List<Reward>();
        foreach (var level in UnclaimedLevels)
        {
            DateLevelRewardsCollected(level);
            rewards.AddRange(level.Rewards.OfType<Reward>().Where(reward => reward is not (DateEventTokens or DateEventTimeTokens or DateEventGiftReward)));
        }
        Reward.ClaimAllWithoutInfo(rewards);
        return rewards;
    }
}
