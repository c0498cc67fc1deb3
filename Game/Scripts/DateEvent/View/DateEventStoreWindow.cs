namespace NSDateEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDateEvent.Save;
using NSIAP;
using NSIAP.Model;
using NSIAP.View;
using NSReward.Model;

/// <summary>Tea, time and gifts. The large offers come one after the other.</summary>
public sealed class DateEventStoreWindow : UIView
{
    [Authored] SceneObject iapOfferCard;
    [Authored] Label offerName;
    [Authored] ImageText offerReward;
    [Authored] OfferPrice offerPrice;
    [Authored] CrystalOfferCard crystalOfferCard;
    readonly List<ImageText> offerRewards = [];
    readonly List<CrystalOfferCard> cards = [];
    Offer? next;

    static DateEventInstance Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent!;

    protected override void WhenCreated() => DateEventController.Instance.Attach(this);

    CrystalOfferCard NextCard()
    {
        var card = GetOrCreateItem(crystalOfferCard, cards);
        card.Show();
        return card;
    }

    /// <summary>Tea and gifts only bring her closer: there is nothing to sell to somebody who can't be closer.</summary>
    public override void Show()
    {
        if (Guests.IsFriendForGood)
        {
            InfoText.Instance.RefuseLocalized("PicnicClosest");
            return;
        }
        base.Show();
        foreach (var card in cards) card.Hide();
        foreach (var offer in Guests.DateEvent.DateEventOffers) NextCard().Setup(offer);
        foreach (var offer in Guests.DateEvent.CrystalOffers) NextCard().Setup(offer);
        OnBuyDateEventSequenceOffer(null);
    }

    [ObserverMethod]
    void OnBuyDateEventSequenceOffer(Offer? bought)
    {
        next = OfferRepository.Instance.GetByID(Guests.NextSequenceOffer);
        iapOfferCard.SetActive(next != null);
        if (next == null) return;
        offerName.SetLocalize(next.GetID());
        Fill(offerReward, offerRewards, next.Rewards.OfType<Reward>(), (line, reward) =>
        {
            line.Setup($"{reward.GetRewardAmount()}", reward.GetSpriteId());
            line.Object.Find("rewardName")!.Require<Label>().SetLocalize(reward.GetLocalizedName);
        });
        offerPrice.Setup(next);
    }

    void OnTapBuyOffer() => offerPrice.Ask();
}
