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
        foreach (var item in decorationItems) item.Hide();
        foreach (var row in DecorationRepository.Instance.GetAll()) GetOrCreateItem(decorationItem, decorationItems).Setup(row);
    }
}
