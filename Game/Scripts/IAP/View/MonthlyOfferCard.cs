namespace NSIAP.View;

using NSCopperKettle.Base;
using NSIAP.Model;
using NSIAP.Save;
using NSLocalization.View;

/// <summary>A gift for each of so many days. While they come, the days are ticked off.</summary>
public sealed class MonthlyOfferCard : UIView
{
    [Authored] Image card, background, day;
    [Authored] OfferPrice buy;
    [Authored] SceneObject timer, running, practice, glow;
    [Authored] Label timerText, nextText;
    [Authored] LocalizedLabelView localizedLabel;
    readonly List<LocalizedLabelView> localizedLabels = [];
    readonly List<Image> days = [];
    MonthlyOffer? row;
    int told;

    MonthlyOfferInstance? Running => IAPController.Instance.MonthlyOfferHolder.MonthlyOfferInstances.Find(instance => instance.GetID() == row!.GetID());

    public void Setup(MonthlyOffer monthlyOffer)
    {
        row = monthlyOffer;
        Show();
        background.LoadSprite(row.BackgroundId);
        Fill(localizedLabel, localizedLabels, row.Offer!.Localizations, (view, label) => view.Setup(label));
        Templates.Create(row.GlowId, glow).Require<GiftGlow>().Setup(glow.Rect.Size.X, row.RewardSpriteId);
        buy.Setup(row.Offer);
        Refresh();
    }

    void Refresh()
    {
        told = Notifier.Told;
        var instance = Running;
        foreach (var part in (SceneObject[])[timer, running]) part.SetActive(instance != null);
        buy.Object.SetActive(instance == null);
        practice.SetActive(instance == null);
        card.LoadSprite(instance == null ? "card" : "card-gold");
        var came = instance == null ? 0 : row!.DaysCount - instance.RewardsCount;
        Fill(day, days, Enumerable.Range(0, row!.DaysCount), (mark, i) => mark.LoadSprite(i < came ? "gift-day-done" : "gift-day"));
    }

    protected override void EachFrame()
    {
        if (told != Notifier.Told) Refresh();
        if (Running is not { Timer: { } left } gifts) return;
        timerText.SetLocalize("TimeLeft", LocalizationController.Instance.LocalizeTime(left.Remaining));
        if (gifts.RewardsCount == 0) nextText.SetLocalize("SoldOut");
        else nextText.SetLocalize("NextGiftIn", LocalizationController.Instance.LocalizeTime(TimerController.Instance.TimeToTomorrow));
    }

    void OnTapBuy() => buy.Ask();
}
