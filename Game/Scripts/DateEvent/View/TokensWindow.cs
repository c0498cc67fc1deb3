namespace NSDateEvent.View;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSDateEvent.Model;
using NSDateEvent.Save;

/// <summary>The tea kitchen: what is ready, and better kettles.</summary>
public sealed class TokensWindow : UIView
{
    [Authored] Image kettle;
    [Authored] Slider tokensFill;
    [Authored] Label infoText, timeTokenText, tokensCountText, timerText, takeText;
    [Authored] SceneObject timerRow;
    [Authored] Button claimTokensButton;
    [Authored] TimeToTokensCard timeToTokensCard;
    readonly List<TimeToTokensCard> cards = [];
    Action? whenTaken;

    static DateEventInstance Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent!;

    protected override void WhenCreated() => DateEventController.Instance.Attach(this);

    /// <summary>For somebody who only lacks tea: once it is taken, that goes on.</summary>
    public void ShowBefore(Action next)
    {
        Show();
        whenTaken = next;
    }

    public override void Show()
    {
        base.Show();
        whenTaken = null;
        Fill(timeToTokensCard, cards, Guests.DateEvent.TimeToTokens, (card, tier) => card.Setup(tier));
        ShowInfo();
    }

    void ShowInfo()
    {
        if (!Object.ActiveSelf) return;
        timeTokenText.Text = Guests.TimeToken.ToString(CultureInfo.InvariantCulture);
        kettle.LoadSprite("TimeToTokens_" + Guests.CurrentTimeToTokens.GetID());
        infoText.SetLocalize(() => $"{LocalizationRepository.GetText("Production Status")} {LocalizationRepository.GetText("Level")} {Guests.CurrentTimeToTokens.GetID()}");
    }

    protected override void EachFrame()
    {
        var (ready, tier, timer) = (Guests.TokensToClaim, Guests.CurrentTimeToTokens, Guests.TokensTimer);
        tokensCountText.Text = $"{ready}/{tier.TokensPerMaxTime}";
        takeText.SetLocalize("PicnicTake", $"{ready}");
        claimTokensButton.Interactable = ready > 0;
        var isBrewing = timer is { Completed: false };
        timerRow.SetActive(isBrewing);
        tokensFill.Value = isBrewing ? 1 - (float)(timer!.Remaining.TotalSeconds / tier.MaxTime) : 1;
        if (isBrewing) timerText.SetLocalize(timer!.Remaining);
    }

    [ObserverMethod] void OnBuyTimeToTokensLevel(TimeToTokens level) => ShowInfo();
    [ObserverMethod] void OnAddDateEventTimeTokens() => ShowInfo();

    void OnTapClaimTokens()
    {
        DateEventController.Instance.ClaimDateEventTokens();
        if (whenTaken == null) return;
        Hide();
        whenTaken();
    }

    void OnTapOpenDateEventStore() => DateEventController.Instance.OpenDateEventStore();
}
