namespace NSQuillet;

using NSCopperKettle.Base;

public enum LoadState { None, Downloading, Starting, Failed }

/// <summary>Plays stories. There are none yet: each one is over at once.</summary>
public sealed class QuilletController : MonoController<QuilletController>
{
    public bool IsLoadingStory => false;
    public bool CanCancelStory => false;
    public long StoryDownloadedBytes => 0;
    public long StoryDownloadTotalBytes => 0;

    public void StartStory(string storyName, bool isCancelable) => NotifyAll("OnStoryCompleted", storyName);
    public void StartQuiz(string storyName) => NotifyAll("OnStoryCompleted", storyName);
    public void RetryStory() { }
    public void CancelStory() { }
    public void CloseQuillet() { }
}
