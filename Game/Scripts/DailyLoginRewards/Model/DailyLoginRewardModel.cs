namespace NSDailyLogin;

using System.Numerics;
using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

/// <summary>A login calendar: a gift for each day, and a second row for who bought it.</summary>
public sealed class DailyLoginRewardModel : StartEndDateModel
{
    [KindOf<Reward>] public KeyStringPair[] rewards = [], premiumRewards = [];
    [Refers<Offer>] public string premiumOfferId = "";
    [Loaded(typeof(SceneObject))] public string girlPreviewPrefab = "";
    public Vector2 girlPreviewPosition;
    public float girlPreviewScale;

    public List<Reward> Rewards => Build(rewards);
    public List<Reward> PremiumRewards => Build(premiumRewards);
    public bool HasPremiumTrack => premiumRewards.Length > 0 && !string.IsNullOrEmpty(premiumOfferId);
    public bool HasEnded => AvailableUntilDate <= TimeSpan.Zero;
    public bool HasGirlPreview => !string.IsNullOrEmpty(girlPreviewPrefab);
    public bool HasGirlPreviewScale => girlPreviewScale > 0;
    public Offer? PremiumOffer => string.IsNullOrEmpty(premiumOfferId) ? null : OfferRepository.Instance.GetByID(premiumOfferId);

    static List<Reward> Build(KeyStringPair[] pairs) => [.. pairs.Select(pair => Property.CreateInstance<Reward>(pair)!)];
}
