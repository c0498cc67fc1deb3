namespace NSNews.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>A piece of news, known by its title. Without dates it stays until the table loses it.</summary>
public sealed class NewsModel : Model
{
    [TextKey] public string title = "", infoText = "";
    public string imageUrl = "", startDate = "", endDate = "", moreInfoUrl = "";
    [KindOf<Reward>] public List<KeyStringPair> rewards = [];

    public override string GetID() => title;
    public bool IsTimerNews => !string.IsNullOrEmpty(startDate) && !string.IsNullOrEmpty(endDate);
    public bool Active => !IsTimerNews || (StartDate <= Now && EndDate > Now);
    public DateTime StartDate => StartEndDateModel.ParseUtc(startDate);
    public DateTime EndDate => StartEndDateModel.ParseUtc(endDate);
    public TimeSpan AvailableUntilDate => EndDate - Now;
    public List<Reward> Rewards => [.. rewards.Select(pair => Property.CreateInstance<Reward>(pair)!)];

    static DateTime Now => TimerController.Instance.DateTimeNow;
}
