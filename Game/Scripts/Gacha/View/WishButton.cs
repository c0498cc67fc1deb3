namespace NSGacha.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSGacha.Save;

/// <summary>Makes some wishes, for what they cost. Tickets that are missing can be bought on the way, where they are for sale.</summary>
public sealed class WishButton : View
{
    [Authored] CurrencyView price;
    [Authored] PriceButton look;
    [Authored] Label caption;
    [Authored] Dot dot;

    /// <param name="marked">With a dot as long as it can be paid.</param>
    public void Setup(BannerInstance bannerInstance, int amount, bool isMain, bool isShort = false, bool marked = false)
    {
        var cost = bannerInstance.PriceOf(amount);
        var canPay = CurrenciesController.Instance.CanTake(cost);
        look.Style = isMain ? "primary" : "secondary";
        price.SetupMissingColor(cost);
        price.AmountText.SetLocalize(() => $"{CurrenciesController.Instance.GetValue(cost.GetID()).ToFormattedString()}/{cost.StringValue}");
        caption.SetLocalize((amount, isShort) switch { (1, false) => "WishOnce", (1, true) => "Once", (_, false) => "WishTenTimes", _ => "TenTimes" });
        Require<Button>().Interactable = canPay || bannerInstance.Banner!.CanBuyForCrystal;
        if (marked) dot.Ask(() => Sign.Teal(CurrenciesController.Instance.CanTake(cost)));
    }

    /// <summary>Nothing is spent without a question. It is about this banner, and what it brings today.</summary>
    public static void Ask(BannerInstance bannerInstance, int amount, Action summon)
    {
        var (price, banner) = (bannerInstance.PriceOf(amount), bannerInstance.Banner!);
        var (title, period) = (BannerTab.GetTitle(banner), banner.ActiveRewardByDate);
        var topic = new Topic(banner.FeaturedCustomerId ?? "wish-orb", () => period != null && banner.ActiveRewardByDate == period);
        if (CurrenciesController.Instance.CanTake(price))
        {
            UIController.Instance.OpenBuyQuestionWindow(
                LocalizationRepository.GetText("ConnfirmSummon", $"{amount}", title), price, summon, about: topic);
            return;
        }
        if (!banner.CanBuyForCrystal) return;
        var missing = price.Value - CurrenciesController.Instance.GetValue(price.GetID());
        UIController.Instance.OpenBuyQuestionWindow(
            LocalizationRepository.GetText("BuyTickets", missing.ToFormattedString(), title),
            Crystal.ValueOf(missing * banner.TicketCrystalPrice), () =>
            {
                GachaController.Instance.BuyTickets(bannerInstance, missing);
                if (CurrenciesController.Instance.CanTake(price)) summon();
            }, about: topic);
    }
}
