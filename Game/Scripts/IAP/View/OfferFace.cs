namespace NSIAP.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSIAP.Model;
using NSLocalization.View;

/// <summary>How an offer looks: somebody in a place, what there is, and its price. Bought, it is golden.</summary>
public sealed class OfferFace : View
{
    const float PortraitHeight = 900;

    [Authored] Image background;
    [Authored] RawImage rawImage;
    [Authored] CharacterPrefabHolder girlImage;
    [Authored] OfferPrice buy;
    [Authored] Label soldText, timerText, countText;
    [Authored] SceneObject count, infoButton;
    [Authored] LocalizedLabelView localizedLabel;
    [Authored] RewardLine rewards;
    readonly List<LocalizedLabelView> localizedLabels = [];
    Offer? offer;
    /// <summary>About a present, or because it was bought.</summary>
    bool isHappy;

    public void Setup(Offer offer)
    {
        this.offer = offer;
        Fill(localizedLabel, localizedLabels, offer.Localizations, (view, label) => view.Setup(label));
        buy.Setup(offer);
        infoButton.SetActive(LocalizationRepository.Instance.GetByID(offer.GetID()) != null);
    }

    /// <summary>Tables may say where she stands; else the card knows.</summary>
    public void ShowPerson(string place, string person, Vector2 position, Vector2 size)
    {
        if (place.Length > 0) background.LoadSprite(place);
        girlImage.Object.SetActive(person.Length > 0);
        if (person.Length > 0) girlImage.Setup(person, ShowMood);
        if (size == Vector2.Zero) return;
        girlImage.Rect.AnchoredPosition = position;
        girlImage.Rect.LocalScale = new Vector3(size.Y / PortraitHeight);
    }

    void ShowMood()
    {
        if (girlImage.Object.First<Figure>() is { } person) person.Face = isHappy ? "Happy" : "";
    }

    public void ShowPicture(string imageUrl)
    {
        girlImage.Hide();
        background.Object.SetActive(false);
        rawImage.Object.SetActive(true);
        rawImage.LoadTexture(imageUrl);
    }

    /// <param name="sold">Key of what stands in the place of the price once it can't be bought.</param>
    public void ShowState(bool canBuy, string sold)
    {
        buy.Object.SetActive(canBuy);
        soldText.Object.SetActive(!canBuy);
        rewards.Setup(offer!.Rewards, areTaken: !canBuy);
        if (!canBuy) soldText.SetLocalize(sold);
        Require<Image>().LoadSprite(canBuy ? "card" : "card-gold");
        isHappy = !canBuy || offer.Price == 0;
        ShowMood();
    }

    /// <summary>How many are left; nothing for an offer without end.</summary>
    public void ShowCount(int left)
    {
        count.SetActive(left > 0);
        countText.SetLocalize("Available", $"{left}");
    }

    public void ShowTime(TimeSpan left) => timerText.SetLocalize("ExpiresIn", LocalizationController.Instance.LocalizeTime(left));

    /// <summary>Nothing white while it is on its way.</summary>
    protected override void EachFrame() => rawImage.Enabled = rawImage.Texture != null;

    void OnTapBuy() => buy.Ask();
    void OnTapInfo() => UIController.Instance.OpenInfoTextWindow("Offer info", offer!.GetID());
}
