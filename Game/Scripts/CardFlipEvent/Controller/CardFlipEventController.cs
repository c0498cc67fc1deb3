namespace NSCardFlipEvent;

using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;

public sealed class CardFlipEventController : MonoController<CardFlipEventController>
{
    public CardFlipEventHolder CardFlipEventHolder => Profile.Instance.ProfileData!.CardFlipEventHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void OpenCardFlipEventPanel() { }
    public void OpenCardFlipFreeEventPanel() { }
    public void BuyRun() { }
    public void BuyContinueRunCardFlipFreeEvent() { }
    public void BuyRestartRun() { }
    public void BuyFreeRun() { }
    public void ClaimRewards() { }
    public void ClaimFreeRewards() { }
    public void CardFlipEventStart(CardFlipEventInstance instance) { }
    public void CardFlipFreeEventStart(CardFlipFreeEventInstance instance) { }
    public void CardFlipEventFinish() { }
    public void CardFlipFreeEventFinish() { }
    public void GetLeaderboardRewards(string leaderboardId, int leaderboardCount) { }
}
