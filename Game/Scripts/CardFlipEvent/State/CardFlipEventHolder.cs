namespace NSCardFlipEvent.Save;

using NSCardFlipEvent.Model;
using NSCopperKettle;
using NSCopperKettle.Model;

public sealed class CardFlipEventHolder
{
    [Saved] CardFlipEventInstance? cardFlipEventInstance;
    [Saved] CardFlipFreeEventInstance? cardFlipFreeEventInstance;
    [Saved] List<KeyLongPair>? owedScores = [];
    /// <summary>The contest that began without spoons. With a wrong clock it may begin twice.</summary>
    [Saved] string? emptiedFor;

    /// <summary>One whose row left the table counts as none.</summary>
    public CardFlipEventInstance? CardFlipEventInstance => cardFlipEventInstance is { CardFlipEvent: not null } running ? running : null;
    public CardFlipFreeEventInstance? CardFlipFreeEventInstance => cardFlipFreeEventInstance is { CardFlipFreeEvent: not null } running ? running : null;
    /// <summary>In rankings that ended and haven't paid yet.</summary>
    public List<KeyLongPair> OwedScores => owedScores ??= [];
    /// <summary>Until the next one starts.</summary>
    public Timer? Timer { get; private set; }

    /// <summary>Resumes the event that runs, starts one, or waits for the next. The lanterns go before the pies.</summary>
    public void Reinstance()
    {
        if (CardFlipEventInstance is { } lanterns)
        {
            lanterns.Reinstance();
            return;
        }
        if (CardFlipFreeEventInstance is { } pies)
        {
            pies.Reinstance();
            return;
        }
        if (CardFlipEventRepository.Instance.GetFirst() is not { } paid || CardFlipFreeEventRepository.Instance.GetFirst() is not { } free) return;
        if (paid.Active) cardFlipEventInstance = new CardFlipEventInstance(paid);
        else if (free.Active)
        {
            cardFlipFreeEventInstance = new CardFlipFreeEventInstance(free);
            if (emptiedFor == cardFlipFreeEventInstance.LeaderboardId) return;
            emptiedFor = cardFlipFreeEventInstance.LeaderboardId;
            CurrenciesController.Instance.Empty(CardFlipFreeEvent.CurrencyId);
        }
        else
        {
            Timer = Timer.For(paid.StartTimeSpan < free.StartTimeSpan ? paid.StartTimeSpan : free.StartTimeSpan);
            Timer.Task!.Then(Reinstance);
        }
    }

    public void CardFlipEventFinish() => cardFlipEventInstance = null;
    public void CardFlipFreeEventFinish() => cardFlipFreeEventInstance = null;
}
