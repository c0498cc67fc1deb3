/*
 * Fills a card for each decoration row whenever it is shown; the card itself decides whether it
 * stays visible.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSDecoration;

public sealed class DecorationWindow : UIView
{
    [Authored] DecorationItem decorationItem;
    readonly List<DecorationItem> decorationItems = [];

    public override void Show()
    {
        base.Show();
        Fill(decorationItem, decorationItems, DecorationRepository.Instance.GetAll(), (card, row) => card.Setup(row));
    }
}
