namespace NSCopperKettle.View;

using NSCopperKettle.Start;

/// <summary>While a window names a price, the counters stay readable over its dark ground. They can't be pressed there.</summary>
static class Purse
{
    static readonly List<Component> prices = [];
    static bool isCovered;

    public static void Watch(PriceButton price)
    {
        if (price.Transform.Canvas is { } canvas && canvas.Order >= (int)ScreenLayer.Windows && canvas.Order <= (int)ScreenLayer.Popups) Show(price);
    }

    public static void Show(Component price)
    {
        prices.Add(price);
        Place();
    }

    public static void Leave(Component price)
    {
        if (prices.Remove(price) && !Engine.IsQuitting) Place();
    }

    /// <summary>Something fills the screen, and the purse steps back behind it.</summary>
    public static void Cover(bool isCovered)
    {
        Purse.isCovered = isCovered;
        if (!Engine.IsQuitting) Place();
    }

    static void Place()
    {
        if (FlyingTargets.Existing is not { } counters) return;
        var isOver = prices.Count > 0 && !isCovered;
        // In front of the popups, which are older than what comes next.
        counters.Transform.Canvas!.Order = (int)(isOver ? ScreenLayer.Tutorial : ScreenLayer.Counters);
        counters.Object.First<CrystalView>()?.CanBuy = !isOver;
        PanelGround.ShowMenus();
        if (!isOver) return;
        TopMenu.Instance.HideButton();
        var group = counters.Object.GetOrAdd<OpacityGroup>();
        (group.Alpha, group.BlocksPointer, group.Interactable) = (1, false, false);
    }
}
