namespace NSLoading.View;

using NSCopperKettle.Base;
using NSMapObject;
using NSMapObject.Save;
using NSQuillet;
using Quillet;

/// <summary>
/// The loading picture stays over the shop until its furniture stands and no story is about to hide it, and then fades. It is the
/// first popup, so that all others wait for a shop that can be seen.
/// </summary>
public sealed class SplashImageView : UIView
{
    [Authored] OpacityGroup canvasGroup;
    [Authored] float fadeOutDuration = 0.4f;
    /// <summary>Longest wait, in seconds, for furniture that doesn't come.</summary>
    [Authored] float safetyDuration = 5;

    int building;
    bool hasFurniture, isFading;

    /// <summary>One that has to be fetched first tells how far it is, over the shop.</summary>
    static bool IsStoryNear => QuilletController.Instance is { IsLoadingStory: true, StoryDownloadTotalBytes: 0 };

    protected override void WhenCreated()
    {
        canvasGroup.Alpha = 1;
        PopupController.Instance.ShowPopupWindow(this, FadeOut);
        MapObjectController.Instance.Attach(this);
    }

    void FadeOut() => After(safetyDuration, StartFadeOut);

    [ObserverMethod] void OnCreateMapObject(MapObjectInstance instance) => building++;

    [ObserverMethod]
    void OnMapObjectCreated(MapObjectInstance instance)
    {
        building--;
        hasFurniture = true;
    }

    /// <summary>Pieces whose pictures are known already stand at once, one by one: only the end of a frame tells whether more follow.</summary>
    protected override void AfterFrame()
    {
        if (hasFurniture && building == 0 && !isFading && !IsStoryNear) StartFadeOut();
    }

    void StartFadeOut()
    {
        CancelCall(StartFadeOut);
        MapObjectController.Instance.Detach(this);
        isFading = true;
        // While both are half transparent, the shop would shine through.
        Story.Current?.Screen.Object.Get<Entrance>()?.Finish();
    }

    protected override void EachFrame()
    {
        if (!isFading) return;
        canvasGroup.Alpha -= FrameTime.Delta / fadeOutDuration;
        if (canvasGroup.Alpha > 0) return;
        Hide();
        PopupController.Instance.ClosePopupWindow(this);
    }
}
