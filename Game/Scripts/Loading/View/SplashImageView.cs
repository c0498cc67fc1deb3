namespace NSLoading.View;

using NSCopperKettle.Base;
using NSMapObject;
using NSMapObject.Save;
using NSQuillet;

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
        if (hasFurniture && building == 0 && !isFading && !QuilletController.Instance.IsLoadingStory) StartFadeOut();
    }

    void StartFadeOut()
    {
        CancelCall(StartFadeOut);
        MapObjectController.Instance.Detach(this);
        isFading = true;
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
