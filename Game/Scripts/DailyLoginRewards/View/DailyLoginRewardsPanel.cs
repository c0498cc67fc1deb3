namespace NSDailyLogin.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDailyLogin.Save;
using NSIAP.View;
using NSLocalization.View;
using NSReward.Model;

/// <summary>The gifts of the month, and the golden ones.</summary>
public sealed class DailyLoginRewardsPanel : PopupView
{
    const float MonthHeight = 880, WeekHeight = 790, MonthCard = 166, WeekCard = 210;

    [Authored] Label dateText, goldenInfo;
    [Authored] OfferPrice buyPremiumButton;
    [Authored] DailyLoginRewardCard freeRewardCard, premiumRewardCard;
    [Authored] SceneObject premiumTrack, premiumLock;
    [Authored] RectTransform window;
    [Authored] Grid freeRewards;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    readonly List<DailyLoginRewardCard> freeRewardCards = [], premiumRewardCards = [];
    DailyLoginRewardModel? currentModel;

    static DailyLoginRewardsController Calendars => DailyLoginRewardsController.Instance;
    static DailyLoginRewardsHolder Holder => Calendars.DailyLoginRewardsHolder;

    protected override void WhenCreated() => Calendars.Attach(this);

    [ObserverMethod] void OnOpenDailyLoginRewardsPanel(DailyLoginRewardModel calendar) => Open(() => Setup(calendar));

    [ObserverMethod]
    void OnDailyLoginRewardReady(DailyLoginRewardModel calendar)
    {
        if (Holder.IsClaimedToday(calendar)) Calendars.DailyLoginPopupClosed();
        else if (IsOpen) Setup(calendar);
        else OnOpenDailyLoginRewardsPanel(calendar);
    }

    [ObserverMethod] void OnBuyPremiumDailyLogin(DailyLoginRewardModel calendar) => Refresh();
    [ObserverMethod] void OnDailyLoginRewardClaimed(DailyLoginRewardModel calendar) => Refresh();

    /// <summary>Midnight passes while it is open.</summary>
    [ObserverMethod]
    void OnDailyLoginRewardsActivated(DailyLoginRewardModel calendar)
    {
        if (IsOpen) Setup(calendar);
    }

    [ObserverMethod] void OnDailyLoginRewardsDeactivated() => Refresh();

    void Setup(DailyLoginRewardModel calendar)
    {
        currentModel = calendar;
        dateText.SetLocalizeDays(calendar.StartDate, LastDay(calendar));
        window.SizeDelta = window.SizeDelta with { Y = calendar.HasPremiumTrack ? WeekHeight : MonthHeight };
        freeRewards.Cell = freeRewards.Cell with { Y = calendar.HasPremiumTrack ? WeekCard : MonthCard };
        characterPrefabHolder.Object.SetActive(calendar.HasGirlPreview);
        if (calendar.HasGirlPreview) characterPrefabHolder.Setup(calendar.girlPreviewPrefab, () =>
        {
            if (characterPrefabHolder.Object.First<Figure>() is not { } figure) return;
            figure.Rect.AnchoredPosition = calendar.girlPreviewPosition;
            if (calendar.HasGirlPreviewScale) figure.Rect.LocalScale = new Vector3(calendar.girlPreviewScale);
            if (Holder.CanClaimFree(calendar)) figure.Face = "Happy";
        });
        Refresh();
    }

    void Refresh()
    {
        if (!IsOpen || currentModel is not { } calendar) return;
        Fill(freeRewardCard, freeRewardCards, calendar.Rewards.Index(), (card, day) => card.Setup(
            day.Item, day.Index + 1, StateOf(day.Index, Holder.GetCurrentIndex(calendar), Holder.CanClaimFree(calendar)), Calendars.ClaimDailyLoginReward, calendar));
        var isBought = Holder.IsPremiumPurchased(calendar);
        premiumTrack.SetActive(calendar.HasPremiumTrack);
        Fill(premiumRewardCard, premiumRewardCards, calendar.PremiumRewards.Index(), (card, day) => card.Setup(
            day.Item, 0, isBought ? StateOf(day.Index, Holder.GetPremiumCurrentIndex(calendar), Holder.CanClaimPremium(calendar)) : GiftState.Locked,
            Calendars.ClaimPremiumDailyLoginReward, calendar));
        premiumLock.SetActive(!isBought);
        goldenInfo.SetLocalize(() => LocalizationRepository.GetText("GoldenGiftsInfo", LastDay(calendar).ToString("d", FontPackages.Instance.Culture), $"{WithinReach(calendar)}"));
        if (calendar.PremiumOffer is { } offer) buyPremiumButton.Setup(offer);
        buyPremiumButton.Object.SetActive(calendar.HasPremiumTrack && !isBought);
    }

    static DateTime LastDay(DailyLoginRewardModel calendar) => calendar.EndDate.AddDays(-1);

    /// <summary>Whoever begins late can't collect all of them: one a day, those she has included.</summary>
    static int WithinReach(DailyLoginRewardModel calendar)
    {
        var daysLeft = (calendar.EndDate - TimerController.Instance.DateTimeNow.Date).Days - (Holder.IsClaimedToday(calendar) ? 1 : 0);
        return Math.Min(calendar.Rewards.Count, Holder.GetCurrentIndex(calendar) + Math.Max(0, daysLeft));
    }

    static GiftState StateOf(int day, int next, bool canClaim) => day < next ? GiftState.Claimed : day == next && canClaim ? GiftState.Ready : GiftState.Ahead;

    void OnTapBuyPremium()
    {
        if (currentModel is not { HasPremiumTrack: true } calendar) return;
        if (calendar.PremiumOffer != null) buyPremiumButton.Ask(() => currentModel == calendar);
        else Log.Error($"[DailyLoginRewards] Premium offer '{calendar.premiumOfferId}' not found in OfferRepository.");
    }

    protected override void OnTapClose()
    {
        base.OnTapClose();
        Calendars.DailyLoginPopupClosed();
    }
}

public enum GiftState { Ahead, Ready, Claimed, Locked }

/// <summary>The gift of a day.</summary>
public sealed class DailyLoginRewardCard : UIView
{
    const float Faded = 0.5f;

    [Authored] ImageText imageText, inOneLine;
    [Authored] SceneObject checkMark, readyToClaim, claimButton, past;
    [Authored] OpacityGroup canvasGroup;
    [Authored] Label dayLabel;
    Action claim = () => { };
    Reward? reward;

    public void Setup(Reward reward, int day, GiftState state, Action<DailyLoginRewardModel, Reward> claimWith, DailyLoginRewardModel calendar)
    {
        Object.Name = day > 0 ? $"Day{day}" : "Golden";
        // In the low cards of a month the button needs the amount's place.
        var (shown, hidden) = state == GiftState.Ready && !calendar.HasPremiumTrack ? (inOneLine, imageText) : (imageText, inOneLine);
        shown.Setup($"{reward.GetRewardAmount()}", reward.CardSpriteId);
        hidden.Hide();
        dayLabel.Object.SetActive(day > 0);
        dayLabel.SetLocalize("DayNumber", $"{day}");
        checkMark.SetActive(state == GiftState.Claimed);
        past.SetActive(state == GiftState.Claimed);
        readyToClaim.SetActive(state == GiftState.Ready);
        claimButton.SetActive(state == GiftState.Ready);
        canvasGroup.Alpha = state is GiftState.Claimed or GiftState.Locked ? Faded : 1;
        this.reward = reward;
        claim = () => claimWith(calendar, reward);
    }

    void OnTapClaim()
    {
        Celebration.Instance.Show(claimButton.Rect, "DailyGift", size: 0.6f);
        if (!reward!.IsSpare) ItemsReceived.FlyToCounter(reward.GetSpriteId(), imageText.Object.Active ? imageText : inOneLine);
        claim();
    }
}
