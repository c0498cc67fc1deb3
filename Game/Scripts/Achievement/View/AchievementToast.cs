namespace NSAchievement.View;

using System.Numerics;
using NSAchievement.Model;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSTutorial;

/// <summary>Tells of a tier that was reached, one after the other, in a calm moment.</summary>
public sealed class AchievementToast : UIView
{
    /// <summary>Whoever opens a window sooner hasn't read it: it comes again.</summary>
    const float SeenSeconds = 1;

    [Authored] SceneObject content;
    [Authored] OpacityGroup canvasGroup;
    [Authored] AchievementMedal medal;
    [Authored] Label nameText;
    [Authored] float fadeInDuration, holdDuration, fadeOutDuration, slideDistance, delayAfterPopups, underTask, leastWidth, mostWidth, besideName;
    /// <summary>What the shop's name and the counters take of the width.</summary>
    [Authored] float counters;
    readonly Queue<Achievement> pending = [];
    Vector2 topRow;
    double readyTime = -1, shownTime;
    bool isLeaving;

    public bool IsShowing => content.ActiveSelf;
    /// <summary>Nor while the hand leads: its next step may open anything.</summary>
    static bool IsCalm => PopupController.IsFree && TutorialController.Instance.IsInputEnabled;

    protected override void WhenCreated()
    {
        topRow = content.Rect.AnchoredPosition;
        AchievementController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnAchievementTierCompleted(Achievement tier)
    {
        pending.Enqueue(tier);
        readyTime = -1;
    }

    protected override void EachFrame()
    {
        // It would lie over the title of whatever was opened.
        if (IsShowing && !isLeaving && !IsCalm) Leave();
        if (IsShowing) return;
        // Whoever has collected it knows.
        while (pending.TryPeek(out var tier) && AchievementController.Instance.AchievementHolder.GetClaimedTier(tier.chainId) >= tier.tier) pending.Dequeue();
        if (pending.Count == 0) return;
        if (PopupController.Instance.WindowsCount > 0 || !IsCalm) readyTime = -1;
        else if (readyTime < 0) readyTime = FrameTime.UnscaledNow + delayAfterPopups;
        else if (FrameTime.UnscaledNow >= readyTime) ShowNext();
    }

    void ShowNext()
    {
        (readyTime, shownTime, isLeaving) = (-1, FrameTime.UnscaledNow, false);
        var tier = pending.Peek();
        medal.Setup(tier);
        nameText.SetLocalize(tier.NameKey);
        content.Rect.SizeDelta = content.Rect.SizeDelta with { X = Math.Clamp(nameText.PreferredSize().X + besideName, leastWidth, mostWidth) };
        var hasRoom = !TopMenu.Instance.IsMiddleTaken && content.Rect.Size.X < Rect.Size.X - counters;
        var shownPosition = topRow - new Vector2(0, hasRoom ? 0 : underTask);
        content.SetActive(true);
        canvasGroup.Alpha = 0;
        content.Rect.AnchoredPosition = shownPosition + new Vector2(0, slideDistance);
        SoundController.Instance.PlaySound("Achievement");
        canvasGroup.TweenAlpha(1, fadeInDuration).OwnedBy(this);
        content.Rect.TweenAnchored(shownPosition, fadeInDuration).Ease(Ease.OutBack).OwnedBy(this);
        After(fadeInDuration + holdDuration, Leave);
    }

    void Leave()
    {
        CancelCall(Leave);
        isLeaving = true;
        if (FrameTime.UnscaledNow - shownTime >= SeenSeconds) pending.Dequeue();
        canvasGroup.TweenAlpha(0, fadeOutDuration).OwnedBy(this).OnComplete(() => content.SetActive(false));
    }
}
