namespace NSTappingEvent.Model;

using System.Globalization;
using NSCopperKettle.Model;
using NSGallery.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

public sealed class TappingEvent : StartEndDateModel
{
    [StoryName] public string storyId = "";
    public PleasureLevel[] pleasureLevels = [];
    public IntimacyLevel[] intimacyLevels = [];
    /// <summary>For what an empty bar costs: the price, and up to which refill it holds.</summary>
    public KeyIntPair[] refillStaminaPrices = [];
    public CurrencyBuyRewards[] crystalOffers = [];
    [Refers<Offer>] public string[] offers = [];

    public string StoryId => storyId;
    public List<PleasureLevel> PleasureLevels => [.. pleasureLevels];
    public List<IntimacyLevel> IntimacyLevels => [.. intimacyLevels];
    public int PleasureLevelsCount => pleasureLevels.Length;
    public int IntimacyLevelsCount => intimacyLevels.Length;
    public IntimacyLevel GetIntimacyLevel(int index) => intimacyLevels[Math.Clamp(index, 0, intimacyLevels.Length - 1)];
    public int GetRefillPrice(int purchasesCount) =>
        int.Parse((refillStaminaPrices.FirstOrDefault(step => step.Value >= purchasesCount) ?? refillStaminaPrices[^1]).GetID(), CultureInfo.InvariantCulture);
    public List<CurrencyBuyRewards> CrystalOffers => [.. crystalOffers];
    public List<Offer> Offers => [.. offers.Select(OfferRepository.Instance.GetByID).OfType<Offer>()];
}

/// <summary>One act of the show.</summary>
public sealed class PleasureLevel : Level
{
    public int staminaCap;
    [Refers<GalleryItem>] public string galleryItemId = "";
    [KindOf<Reward>] public KeyStringPair[] rewards = [], duplicateRewards = [];

    public int StaminaCap => staminaCap;
    public string GalleryItemId => galleryItemId;
    public List<Reward> Rewards => Build(rewards);
    /// <summary>Instead of a picture that the player has from an earlier show.</summary>
    public List<Reward> DuplicateRewards => Build(duplicateRewards);

    static List<Reward> Build(KeyStringPair[] pairs) => [.. pairs.Select(Property.CreateInstance<Reward>).OfType<Reward>()];
}

/// <summary>How much one tap takes and gives.</summary>
public sealed class IntimacyLevel
{
    public int costForLevelUp, staminaUsedPerClick, pleasureGainedPerClick;

    public int CostForLevelUp => costForLevelUp;
    public int StaminaUsedPerClick => staminaUsedPerClick;
    public int PleasureGainedPerClick => pleasureGainedPerClick;
}
