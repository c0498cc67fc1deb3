namespace NSBuilding.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSTownOrder;
using NSTownOrder.Save;

/// <summary>The town around the shop.</summary>
public sealed class BuildingsPanel : PanelView
{
    [Authored] Dot townOrderNotification;

    static TownOrderHolder Orders => TownOrderController.Instance.TownOrderHolder;
    static bool HasOrderNews => Orders.UnseenTownOrders.Count > 0 || Orders.TownOrderInstances.Exists(order => order.CanClaimChest) || Orders.CanClaimCrystals;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        BuildingController.Instance.Attach(this);
        townOrderNotification.Ask(() => Sign.Red(HasOrderNews));
        Dot.On(BottomMenu.Instance, "buildings").Ask(() =>
            Sign.Red(HasOrderNews || BuildingController.Instance.Buildings.BuildingInstances.Exists(building => building.UpgradeReady)));
    }

    [ObserverMethod] void OnOpenBuildingsPanel() => Open();

    void OnTapTownOrders() => TownOrderController.Instance.OpenTownOrders();
}
