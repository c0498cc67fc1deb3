namespace NSDateEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSDateEvent.Model;

public sealed class DateEventInstance : Model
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

    public override string GetID() => id;
    public DateEvent DateEvent => DateEventRepository.Instance.GetByID(id)!;
    /// <summary>Until the event ends.</summary>
    public Timer? Timer { get; private set; }

    public int LevelPoints => levelPoints;
    public int CurrentLevelIndex => currentLevelIndex;
    public DateEventLevel CurrentDateEventLevel => DateEvent.Levels[currentLevelIndex];
    public int Tokens => tokens;
    public int TimeToTokensIndex => timeToTokensIndex;
    public int TimeToken => timeToken;
    public TimeToTokens CurrentTimeToTokens => DateEvent.TimeToTokens[timeToTokensIndex];
    public Timer? TokensTimer => tokensTimer;
    public int TokensToClaim => 0;
    public List<KeyIntPair> Gifts => [.. gifts];

    public bool CanClaimMaxTokens => false;
    public bool CanPlayStory => false;
    public bool CanGiveGift => false;
    public bool CanCollectRewards => false;
    public bool IsIntroCompleted => introCompleted;
    public bool IsDailyStoryReady => isDailyStoryReady;
    public int StoryIndex => dailyStoryIndex;
    public string? NextSequenceOffer => boughtSequenceOffer;
    public string TargetQuestion => string.IsNullOrEmpty(targetQuestion) ? "Question1" : targetQuestion;
    public int GetGiftCount(string giftId) => gifts.Find(pair => pair.GetID() == giftId)?.Value ?? 0;
    public int GetOfferPurchseCount(string id) => limitOffers.Find(pair => pair.GetID() == id)?.Value ?? 0;
    public bool IsDateLevelRewardsClaimed(DateEventLevel level) => collectedDateLevelRewards.Contains(level.GetID());

    public void SetTokens(int n) { }
    public void ClaimTokens() { }
    public void AddDateEventTimeTokens(int n) { }
    public void AddLevelPoints(int points) { }
    public void BuyTimeToTokensLevel(TimeToTokens level) { }
    public void BuyDateEventCrystalOffer(DateEventCrystalOffer offer) { }
    public void GiveGift(KeyIntPair gift) { }
    public void AddGifts(string giftId, int amount) { }
    public void DateLevelRewardsCollected(DateEventLevel level) { }
    public void DailyStoryCompleted() { }
    public void IntroCompleted() { }
    public void SetTargetQuestion(string text) { }
    public void Reinstance() { }
}
