namespace NSNews.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>A piece of news, known by its title. Without a first day it is there at once, and counts down to its end.</summary>
public sealed class NewsModel : Model
{
    [TextKey] public string title = "", infoText = "";
    [PictureFile] public string imageUrl = "";
    [Date] public string startDate = "", endDate = "";
    public string moreInfoUrl = "";
    [KindOf<Reward>] public List<KeyStringPair> rewards = [];

    public override string GetID() => title;
    public bool IsTimerNews => string.IsNullOrEmpty(startDate);
    public bool Active => (IsTimerNews || StartDate <= Now) && EndDate > Now;
    public bool IsUpcoming => !IsTimerNews && StartDate > Now;
    public DateTime StartDate => StartEndDateModel.ParseUtc(startDate);
    public DateTime EndDate => StartEndDateModel.ParseUtc(endDate);
    public TimeSpan AvailableUntilDate => EndDate - Now;
    public List<Reward> Rewards => [.. rewards.Select(pair => Property.CreateInstance<Reward>(pair)!)];

    static DateTime Now => TimerController.Instance.DateTimeNow;
}
