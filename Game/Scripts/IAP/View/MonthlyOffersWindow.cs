namespace NSIAP.View;

using NSCopperKettle.Base;

/// <summary>Gifts for some days, to buy and to look forward to.</summary>
public sealed class MonthlyOffersWindow : UIView
{
    [Authored] MonthlyOfferCard monthlyOfferCard;
    readonly List<MonthlyOfferCard> cards = [];

    protected override void WhenStarted() => Fill(monthlyOfferCard, cards, MonthlyOfferRepository.Instance.GetAll(), (card, row) => card.Setup(row));
}
