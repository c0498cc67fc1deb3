namespace NSWheelRollEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSGameEvent.Save;
using NSWheelRollEvent.Model;
using NSWheelRollEvent.Save;

public sealed class WheelRollEventController : MonoController<WheelRollEventController>
{
    public WheelRollEventHolder WheelRollEventHolder => Profile.Instance.ProfileData!.WheelRollEventHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void OpenWheelRollEventPanel() { }
    public void OpenWheelRollEventPanelStore() => NotifyAll("OnOpenWheelRollEventPanelStore");
    public void EnableDisableInput(bool enable) => NotifyAll("OnEnableDisableWindowInput", enable);
    public void WheelRollEventStart(WheelRollEventInstance instance) => NotifyAll("OnWheelRollEventStart", instance);
    public void WheelRollEventFinish() { }
    public void GameEventTaskClaimedReward(GameTaskEventInstance task) { }
    public void GetLeaderboardRewards(string leaderboardId, int leaderboardCount) { }
    public void BuyShopOffer(WheelRollEventShopOffer offer) { }
    public void RefreshShop() { }
}
