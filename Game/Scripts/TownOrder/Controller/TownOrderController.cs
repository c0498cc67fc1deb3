namespace NSTownOrder;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSTownOrder.Save;

public sealed class TownOrderController : MonoController<TownOrderController>
{
    public TownOrderHolder TownOrderHolder => Profile.Instance.ProfileData!.TownOrderHolder;

    public void OpenTownOrderPanel() => NotifyAll("OnOpenTownOrderPanel");
    public void AcceptTownOrder() { }
    public void SellTownOrder(TownOrderInstance order) { }
    public void TownOrderEnded(TownOrderInstance order) { }
    public void SendNewTownOrder(TownOrderInstance order) => NotifyAll("OnSendNewTownOrder", order);
    public void UnlockedTownOrder(TownOrderInstance order) => NotifyAll("OnUnlockedTownOrder", order);
    public void ClaimChest(TownOrderInstance order) { }
    public void ClaimCrystalsReward() { }
    public void TownOrderCoolDownCompleted(TownOrderInstance order) => NotifyAll("OnTownOrderCoolDownCompleted", order);

    public void SeeTownOrders()
    {
        TownOrderHolder.SeeTownOrders();
        NotifyAll("OnSeeTownOrders");
    }
}
