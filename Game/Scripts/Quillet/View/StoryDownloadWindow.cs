namespace NSQuillet.View;

using System.Collections;
using System.Globalization;
using NSCopperKettle.Base;

/// <summary>Keeps hands off the game while a story loads, tells how far it is when that takes long, and helps when it fails.</summary>
public sealed class StoryDownloadWindow : UIView
{
    const float BytesPerMegabyte = 1048576;
    const int MaxDots = 3;

    [Authored] SceneObject loading, loadingContent, loadingCloseButton, error, errorCloseButton;
    [Authored] Slider progressBar;
    [Authored] Label progressText;
    [Authored] float showDelay = 0.6f, dotDuration = 0.4f;
    Routine? delayedShow;
    string progress = "";

    static QuilletController Stories => QuilletController.Instance;

    protected override void WhenCreated()
    {
        loading.SetActive(false);
        error.SetActive(false);
        Stories.Attach(this);
    }

    [ObserverMethod]
    void OnStoryLoadStarted(string storyName)
    {
        error.SetActive(false);
        loadingContent.SetActive(false);
        loading.SetActive(true);
        delayedShow?.Stop();
        delayedShow = Run(ShowWhenItTakesLong());
    }

    IEnumerator ShowWhenItTakesLong()
    {
        yield return Wait.RealSeconds(showDelay);
        progressBar.Value = 0;
        ShowProgress();
        loadingContent.SetActive(true);
    }

    [ObserverMethod] void OnStoryStarted(string storyName) => HideLoading();

    [ObserverMethod]
    void OnStoryLoadFailed(string storyName)
    {
        HideLoading();
        errorCloseButton.SetActive(Stories.CanCancelStory);
        error.SetActive(true);
    }

    [ObserverMethod]
    void OnStoryCanceled(string storyName)
    {
        HideLoading();
        error.SetActive(false);
    }

    void HideLoading()
    {
        delayedShow?.Stop();
        loadingContent.SetActive(false);
        loading.SetActive(false);
    }

    protected override void EachFrame()
    {
        if (loadingContent.ActiveSelf) ShowProgress();
    }

    void ShowProgress()
    {
        loadingCloseButton.SetActive(Stories.CanCancelStory);
        var (done, total) = ((float)Stories.StoryDownloadedBytes, (float)Stories.StoryDownloadTotalBytes);
        // It never moves back.
        if (total > 0) progressBar.Value = Math.Max(progressBar.Value, done / total);
        var dots = (int)(FrameTime.UnscaledNow / Math.Max(dotDuration, 0.01f)) % MaxDots + 1;
        var text = total > 0
            ? string.Format(CultureInfo.InvariantCulture, "{0:0.0} / {1:0.0} MB", done / BytesPerMegabyte, total / BytesPerMegabyte) : new string('.', dots);
        if (text == progress) return;
        progress = text;
        progressText.SetLocalize(() => progress);
    }

    void OnTapTryAgain()
    {
        error.SetActive(false);
        Stories.RetryStory();
    }

    void OnTapClose() => Stories.CancelStory();
}
