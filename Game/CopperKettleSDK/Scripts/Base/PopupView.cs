namespace NSCopperKettle.Base;

using NSQuillet;
using NSTutorial;

/// <summary>A window that opens when the popups before it are closed.</summary>
public abstract class PopupView : UIView
{
    const float LookSeconds = 0.9f;

    [Authored] SceneObject content;

    protected bool IsOpen => content.ActiveSelf;

    /// <param name="fill">Runs when it is its turn.</param>
    protected void Open(Action fill) => PopupController.Instance.ShowPopupWindow(this, () => Show(fill));
    protected void OpenAfterStory(Action fill) => PopupController.Instance.ShowAfterStory(this, () => Show(fill));

    void Show(Action fill)
    {
        content.SetActive(true);
        fill();
    }

    /// <summary>What has changed is seen first, then the window says what it is good for. It has its place among the popups at once.</summary>
    /// <param name="goesOn">There is still something to be seen.</param>
    protected void OpenAfterwards(Action fill, float seconds = LookSeconds, Func<bool>? goesOn = null)
    {
        var (time, windows) = (FrameTime.Now + seconds, Keys.Windows.ToArray());
        PopupController.Instance.ShowPopupWindow(this, () => Show(fill), MayOpen);

        bool MayOpen() => FrameTime.Now >= time && goesOn?.Invoke() != true && !IsTold && !IsElsewhere();

        // Whoever has opened something meanwhile hears it afterwards. A newcomer is led on by the news itself, but not out of the menu.
        bool IsElsewhere() => Keys.TopWindow is { } top && !windows.Contains(top)
            && (TutorialController.Instance.TutorialHolder.IsFinished || TutorialController.Instance.IsInMenu);
    }

    /// <summary>Behind a story or a talk nobody would see it.</summary>
    static bool IsTold => DialogueController.Instance.IsPlaying || QuilletController.Instance.IsPlaying;

    protected virtual void OnTapClose()
    {
        content.SetActive(false);
        PopupController.Instance.ClosePopupWindow(this);
    }
}
