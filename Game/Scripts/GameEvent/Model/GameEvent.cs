namespace NSGameEvent.Model;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameTask.Model;
using NSReward.Model;

/// <summary>A month of missions whose points lead along a track of rewards.</summary>
public sealed class GameEvent : StartEndDateModel
{
    public int premiumPrice, eventCurrencyPrice, eventCurrencyAmount;
    [SpriteId, TextKey] public string eventCurrencySpriteId = "";
    [Loaded(typeof(SceneObject))] public string characterPrefabId = "";
    public Vector2 characterAnchoredPosition;
    public WeekGameEventTasks[] weeklyTasks = [];
    public GameEventReward[] rewards = [];

    public Crystal PremiumPrice => Crystal.ValueOf(premiumPrice);
    public Crystal EventCurrencyPrice => Crystal.ValueOf(eventCurrencyPrice);
    public List<GameEventReward> Rewards => [.. rewards];
    public List<WeekGameEventTasks> WeeklyTasks => [.. weeklyTasks];
}

/// <summary>Missions that open with a week of the event.</summary>
public sealed class WeekGameEventTasks : Model
{
    public string id = "";
    [Date] public string startDate = "";
    /// <summary>Chains of missions.</summary>
    [Refers<GameTask>] public ListString[] gameTasks = [];

    public override string GetID() => id;
    public DateTime StartDate => StartEndDateModel.ParseUtc(startDate);
    public TimeSpan TimeToStart => StartDate - TimerController.Instance.DateTimeNow;
    public bool Active => TimeToStart <= TimeSpan.Zero;
    public List<ListString> GameTasks => [.. gameTasks];
}

/// <summary>A stop on the track.</summary>
public sealed class GameEventReward : Model
{
    public string id = "";
    public int needed;
    public bool premium;
    [TextKey] public string rewardDescription = "";
    [KindOf<Reward>] public KeyStringPair reward = new();

    public override string GetID() => id;
    public Reward Reward => Property.CreateInstance<Reward>(reward)!;
}
