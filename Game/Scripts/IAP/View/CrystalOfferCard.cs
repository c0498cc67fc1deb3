namespace NSIAP.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSIAP.Model;
using NSLocalization.View;
using NSReward.Model;

/// <summary>A pack on the shelf. What is more than usual stands behind a plus.</summary>
public sealed class CrystalOfferCard : UIView
{
    [Authored] RawImage rawImage;
    [Authored] Label amountText, bonus;
    [Authored] OfferPrice buy;
    [Authored] LocalizedLabelView localizedLabel;
    readonly List<LocalizedLabelView> localizedLabels = [];
    Offer? offer;

    /// <param name="usual">The pack of this size that can always be had.</param>
    public void Setup(Offer offer, Offer usual, float pictureSize)
    {
        rawImage.Rect.SetSize(new Vector2(pictureSize));
        if (this.offer != offer) rawImage.LoadTexture(offer.ImageUrl);
        this.offer = offer;
        Show();
        var (amount, inPack) = (((CurrencyReward)usual.Rewards[0]).TableAmount, offer.Rewards[0].GetRewardAmount());
        amountText.Text = $"{amount}";
        bonus.Object.SetActive(inPack > amount);
        bonus.Text = $"+{inPack - amount}";
        Fill(localizedLabel, localizedLabels, offer.Localizations, (view, label) => view.Setup(label));
        buy.Setup(offer);
    }

    protected override void EachFrame() => rawImage.Enabled = rawImage.Texture != null;

    void OnTapBuy() => buy.Ask();
}
