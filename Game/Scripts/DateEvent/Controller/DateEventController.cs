namespace NSDateEvent;

using NSCopperKettle.Base;

/// <summary>Dates come later; until then what they would pay out has no owner and is only announced.</summary>
public sealed class DateEventController : MonoController<DateEventController>
{
    public void ClaimDateEventGift(string dateEventGiftId, int amount) => NotifyAll("OnClaimDateEventGift");
    public void AddDateEventTimeTokens(int amount) => NotifyAll("OnAddDateEventTimeTokens");
    public void ClaimDateEventTokensReward(int amount) { }
}
