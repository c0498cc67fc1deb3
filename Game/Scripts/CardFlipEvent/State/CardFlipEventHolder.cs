namespace NSCardFlipEvent.Save;

using NSCopperKettle.Model;

public sealed class CardFlipEventHolder
{
    [Saved] CardFlipEventInstance? cardFlipEventInstance;
    [Saved] CardFlipFreeEventInstance? cardFlipFreeEventInstance;

    public CardFlipEventInstance? CardFlipEventInstance => cardFlipEventInstance is { } running && running.GetID().Length > 0 ? running : null;
    public CardFlipFreeEventInstance? CardFlipFreeEventInstance => cardFlipFreeEventInstance is { } running && running.GetID().Length > 0 ? running : null;
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance() { }
    public void CardFlipEventFinish() => cardFlipEventInstance = null;
    public void CardFlipFreeEventFinish() => cardFlipFreeEventInstance = null;
}
