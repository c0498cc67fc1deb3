namespace NSIAP.View;

using NSCopperKettle.Base;

/// <summary>
/// A sheet full of offers. One has it all, two half of it each; with three the first one has the left half. More stand in two
/// columns.
/// </summary>
public abstract class OffersPage<TCard, TRow> : UIView where TCard : OfferCardView
{
    [Authored] TCard wide, large, small, crowded;
    readonly List<TCard> wides = [], larges = [], smalls = [], crowd = [];
    List<TRow> shown = [];
    int told = -1;

    /// <summary>Asked again after everything that was told.</summary>
    protected abstract List<TRow> Rows { get; }
    protected abstract void Setup(TCard card, TRow row);

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    protected void Refresh()
    {
        shown = Rows;
        told = Notifier.Told;
        var count = shown.Count;
        Fill(wide, wides, shown.Take(count == 1 ? 1 : 0), Setup);
        Fill(large, larges, shown.Take(count switch { 2 => 2, 3 => 1, _ => 0 }), Setup);
        Fill(small, smalls, shown.Skip(1).Take(count == 3 ? 2 : 0), Setup);
        Fill(crowded, crowd, shown.Take(count > 3 ? count : 0), Setup);
        if (count is 2 or 3) Place(larges[0], 0, 0, 0.5f, 1);
        if (count == 2) Place(larges[1], 0.5f, 0, 1, 1);
        if (count != 3) return;
        Place(smalls[0], 0.5f, 0.5f, 1, 1);
        Place(smalls[1], 0.5f, 0, 1, 0.5f);
    }

    /// <summary>Which part of the sheet is a card's; half a gap is lost on each inner side.</summary>
    static void Place(TCard card, float left, float bottom, float right, float top)
    {
        const float half = 12;
        (card.Rect.AnchorMin, card.Rect.AnchorMax) = (new(left, bottom), new(right, top));
        (card.Rect.OffsetMin, card.Rect.OffsetMax) = (new(left > 0 ? half : 0, bottom > 0 ? half : 0), new(right < 1 ? -half : 0, top < 1 ? -half : 0));
    }

    protected override void EachFrame()
    {
        if (told == Notifier.Told) return;
        told = Notifier.Told;
        if (!Rows.SequenceEqual(shown)) Refresh();
    }
}
