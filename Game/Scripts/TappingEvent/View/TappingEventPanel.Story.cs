namespace NSTappingEvent.View;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSQuillet;
using NSTutorial;

/// <summary>How the show came to town is told before its first evening.</summary>
public sealed partial class TappingEventPanel
{
    const string InfoLibraryEntryId = "TappingEvent";

    [ObserverMethod]
    void OnOpenTappingEventPanel()
    {
        if (TappingEventInstance is not { } show)
        {
            Log.Error(string.Format(CultureInfo.InvariantCulture, "this.TappingEventInstance = null, now {0:O}, activeEventNow {1}, holderEvents {2}, tutorialFinished {3}",
                TimerController.Instance.DateTimeNow, TappingEventRepository.Instance.GetActiveEvent()?.GetID(),
                TappingEventController.Instance.TappingEventHolder.TappingEvents.Count, TutorialController.Instance.TutorialHolder.IsFinished));
            return;
        }
        if (show.IsTutorialCompleted) ShowContent(show);
        else if (!QuilletController.Instance.IsPlaying)
        {
            QuilletController.Instance.Attach(this);
            OnTapStory();
        }
    }

    [ObserverMethod]
    void OnStoryCompleted(string storyName)
    {
        if (!StopListening(storyName)) return;
        if (TappingEventInstance is not { } show)
        {
            TellEnd();
            return;
        }
        show.TutorialCompleted();
        OnOpenTappingEventPanel();
        TutorialController.Instance.ShowLibraryEntry(InfoLibraryEntryId);
    }

    /// <summary>Next time it is told again.</summary>
    [ObserverMethod] void OnStoryCanceled(string storyName) => StopListening(storyName);

    /// <summary>Whether the show's own story was told. The show may have ended meanwhile.</summary>
    bool StopListening(string storyName)
    {
        if (TappingEventInstance is { } show && show.TappingEvent.StoryId != storyName) return false;
        QuilletController.Instance.Detach(this);
        return true;
    }

    void OnTapStory() => QuilletController.Instance.StartStory(TappingEventInstance!.TappingEvent.StoryId, isCancelable: true);
    void OnTapInfo() => TutorialController.Instance.ShowLibraryEntry(InfoLibraryEntryId);
}
