namespace NSDateEvent.Model;

using System.Numerics;
using NSCopperKettle.Model;
using NSDiary.Model;
using NSIAP.Model;

/// <summary>A week of picnics with one heroine.</summary>
public sealed class DateEvent : StartEndDateModel
{
    [StoryName] public string introStoryId = "";
    [Refers<Girl>, TextKey] public string girlId = "";
    [StoryName] public string quilletQuizId = "";
    [Loaded(typeof(SceneObject))] public string girlAssetPath = "";
    public Vector2 girlPosition;
    [SpriteId] public string backgroundAssetPath = "";
    public DateEventLevel[] levels = [];
    public TimeToTokens[] timeToTokens = [];
    [StoryName] public string[] dailyStories = [];
    [TextKey] public KeyIntPair[] gifts = [];
    [Refers<Offer>] public string[] sequenceOffers = [];
    public DateEventCrystalOffer[] crystalOffers = [];
    public DateEventOffer[] dateEventOffers = [];
    public string[] tutorials = [];
    /// <summary>Up to so many points she stands like this.</summary>
    public KeyIntPair[] girlAnimatorPoses = [];

    public string IntroStoryId => introStoryId;
    public string GirlId => girlId;
    public string QuilletQuizId => quilletQuizId;
    public string GirlAssetPath => girlAssetPath;
    public Vector2 GirlPosition => girlPosition;
    public string BackgroundAssetPath => backgroundAssetPath;
    public List<DateEventLevel> Levels => [.. levels];
    public List<TimeToTokens> TimeToTokens => [.. timeToTokens];
    public List<string> DailyStories => [.. dailyStories];
    public List<KeyIntPair> Gifts => [.. gifts];
    public List<string> SequenceOffers => [.. sequenceOffers];
    public List<DateEventCrystalOffer> CrystalOffers => [.. crystalOffers];
    public List<DateEventOffer> DateEventOffers => [.. dateEventOffers];
    public List<string> Tutorials => [.. tutorials];

    /// <summary>The level that so many points belong to; the last one for all that is more.</summary>
    public int GetLevelIndexForPoints(int points)
    {
        var index = Array.FindIndex(levels, level => level.NeededToLevel > points);
        return index < 0 ? levels.Length - 1 : index;
    }

    /// <summary>How much of its level is done; 1 only at the end of the last one.</summary>
    public float ShareOf(int levelIndex, int points)
    {
        var before = levelIndex > 0 ? levels[levelIndex - 1].NeededToLevel : 0;
        return (float)(points - before) / (levels[levelIndex].NeededToLevel - before);
    }

    public string GetGirlAnimatorPose(int points) => (Array.Find(girlAnimatorPoses, pose => pose.Value >= points) ?? girlAnimatorPoses[^1]).GetID();
}
