namespace NSFairs.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSIAP;
using NSIAP.Model;
using NSIAP.View;

/// <summary>An offer of a fair, for the platform's coins.</summary>
public abstract class FairOfferCard : UIView
{
    [Authored] RawImage picture;
    [Authored] Label nameText, limitText;
    [Authored] OfferPrice buy;
    [Authored] ImageText line;
    readonly List<ImageText> lines = [];

    protected Offer Offer { get; private set; } = null!;
    protected Label LimitText => limitText;

    protected void Setup(Offer offer)
    {
        Offer = offer;
        nameText.SetLocalize(offer.GetID() + "_Title");
        buy.Setup(offer);
        picture.LoadTexture(offer.ImageUrl);
        Fill(line, lines, offer.Rewards, (line, reward) => line.Setup(reward.GetRewardAmount().ToFormattedString(), reward.CardSpriteId));
        limitText.Text = "";
        Show();
    }

    /// <summary>Nothing white while it is on its way.</summary>
    protected override void EachFrame() => picture.Enabled = picture.Texture != null;

    void OnTap() => buy.Ask();
}

/// <summary>One that can be bought only so often.</summary>
public abstract class LimitedOfferCard : FairOfferCard
{
    KeyIntPair limit = null!;

    /// <summary>By now, in this event.</summary>
    protected abstract int GetPurchaseCount(string offerId);

    protected override void WhenCreated() => IAPController.Instance.Attach(this);

    public void Setup(KeyIntPair offerLimit)
    {
        limit = offerLimit;
        Setup(OfferRepository.Instance.GetByID(offerLimit.GetID())!);
        ShowWhatIsLeft();
    }

    void ShowWhatIsLeft()
    {
        var left = limit.Value - GetPurchaseCount(limit.GetID());
        if (left <= 0) Hide();
        else LimitText.SetLocalize("OffersLeft", left.ToString(CultureInfo.InvariantCulture), limit.Value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The event may hear of it after its card.</summary>
    [ObserverMethod]
    protected void OnBuyOffer(Offer offer)
    {
        if (Object.Active && offer == Offer) After(0, ShowWhatIsLeft);
    }
}
