namespace NSIAP.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>Gifts for some days. What was bought is saved as it was, so the fields keep their order.</summary>
public sealed class MonthlyOffer : Model
{
    [Refers<Offer>] public string id = "";
    public int daysCount;
    [SpriteId] public string backgroundId = "", rewardSpriteId = "";
    public string glowId = "";
    [KindOf<Reward>] public KeyStringPair[] rewards = [];
    List<Reward>? built;
    Offer? offer;

    public override string GetID() => id;
    public int DaysCount => daysCount;
    public string BackgroundId => backgroundId;
    public string RewardSpriteId => rewardSpriteId;
    public string GlowId => glowId;
    /// <summary>Paid each day.</summary>
    public List<Reward> Rewards => [.. built ??= Offer.Build(rewards, $"Monthly offer '{id}'")];
    public Offer? Offer => offer ??= OfferRepository.Instance.GetByID(id);
}
