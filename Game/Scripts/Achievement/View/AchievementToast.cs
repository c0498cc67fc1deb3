namespace NSAchievement.View;

using System.Numerics;
using NSAchievement.Model;
using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>Tells of a tier that was reached, one after the other, in a calm moment.</summary>
public sealed class AchievementToast : UIView
{
    [Authored] SceneObject content;
    [Authored] OpacityGroup canvasGroup;
    [Authored] AchievementMedal medal;
    [Authored] Label nameText;
    [Authored] float fadeInDuration, holdDuration, fadeOutDuration, slideDistance, delayAfterPopups, underTask;
    readonly Queue<Achievement> pending = [];
    Vector2 topRow;
    double readyTime = -1;
    bool isLeaving;

    public bool IsShowing => content.ActiveSelf;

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
        if (IsShowing && !isLeaving && !PopupController.IsFree) Leave();
        if (pending.Count == 0 || IsShowing) return;
        if (PopupController.Instance.WindowsCount > 0 || !PopupController.IsFree) readyTime = -1;
        else if (readyTime < 0) readyTime = FrameTime.UnscaledNow + delayAfterPopups;
        else if (FrameTime.UnscaledNow >= readyTime) ShowNext();
    }

    void ShowNext()
    {
        (readyTime, isLeaving) = (-1, false);
        var tier = pending.Dequeue();
        medal.Setup(tier);
        nameText.SetLocalize(tier.NameKey);
        var shownPosition = topRow - new Vector2(0, TopMenu.Instance.IsMiddleTaken ? underTask : 0);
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
        canvasGroup.TweenAlpha(0, fadeOutDuration).OwnedBy(this).OnComplete(() => content.SetActive(false));
    }
}
