namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A bar that glides to its new value.</summary>
public sealed class SmoothLerpFill : View
{
    [Authored] Image fillImage;
    [Authored] float duration = 1;
    [Authored] DoPunch? doPunch;
    Tween? fillTween;

    public void LerpFill(float fromValue, float toValue, Action? onComplete = null)
    {
        SetFillImmediate(fromValue);
        doPunch?.StartPunch();
        fillTween = fillImage.TweenFill(toValue, duration).OwnedBy(this).OnComplete(() => onComplete?.Invoke()).OnEnd(() =>
        {
            fillTween = null;
            doPunch?.StopPunch();
        });
    }

    /// <summary>A glide that still runs ends first, and its completion is told.</summary>
    public void SetFillImmediate(float value)
    {
        fillTween?.Complete();
        fillImage.FillAmount = value;
    }
}
