namespace NSDateEvent.View;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDateEvent.Model;
using NSDateEvent.Save;

/// <summary>A kettle: how much it makes, and what it costs. The next one jumps when it can be paid.</summary>
public sealed class TimeToTokensCard : UIView
{
    [Authored] Image face, icon;
    [Authored] Label nameText, maxTimeText, tokensPerMaxTimeText, priceText, laterPriceText;
    [Authored] PriceButton upgrade;
    [Authored] Particles upgradeParticle;
    [Authored] SceneObject claimed, locked, upgradeHint;
    TimeToTokens tier = null!;

    static DateEventInstance Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent!;

    protected override void WhenCreated() => DateEventController.Instance.Attach(this);

    public void Setup(TimeToTokens tier)
    {
        this.tier = tier;
        var hours = tier.MaxTime / 3600;
        icon.LoadSprite("TimeToTokens_" + tier.GetID());
        nameText.SetLocalize(() => $"{LocalizationRepository.GetText("Level")} {tier.GetID()}");
        maxTimeText.SetLocalize("HoursShort", hours.ToString(CultureInfo.InvariantCulture));
        tokensPerMaxTimeText.SetLocalize("PerHour", (tier.TokensPerMaxTime / hours).ToString(CultureInfo.InvariantCulture));
        priceText.Text = laterPriceText.Text = tier.NeededToLevel.ToString(CultureInfo.InvariantCulture);
        ShowState();
    }

    void ShowState()
    {
        var steps = Guests.DateEvent.TimeToTokens.IndexOf(tier) - Guests.TimeToTokensIndex;
        var canPay = Guests.TimeToken >= tier.NeededToLevel;
        claimed.SetActive(steps <= 0);
        upgrade.Object.SetActive(steps == 1);
        upgrade.SetAffordable(canPay, priceText);
        locked.SetActive(steps > 1);
        upgradeHint.SetActive(steps == 1 && canPay);
        face.Sprite = Sprites.Find(steps == 0 ? "card-selected" : steps > 1 ? "card-locked" : "card");
        icon.Color = Color.White.WithAlpha(steps > 1 ? 0.55f : 1);
    }

    [ObserverMethod]
    void OnBuyTimeToTokensLevel(TimeToTokens level)
    {
        ShowState();
        if (level == tier) upgradeParticle.Play();
    }

    [ObserverMethod] void OnAddDateEventTimeTokens() => ShowState();

    void OnTapBuy() => Guests.BuyTimeToTokensLevel(tier);
}
