namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Slides in from the left, swells, settles, stays a while and fades away; anew each time it is shown.</summary>
public sealed class UIBounceInFadeOut : View
{
    const float SettleDuration = 0.15f;

    [Authored] float offsetX = -50, fadeInDuration = 0.4f;
    [Authored] Ease fadeInEase = Ease.OutCubic;
    [Authored] float bounceScale = 1.2f, bounceDuration = 0.3f;
    [Authored] Ease bounceEase = Ease.OutBack;
    [Authored] float fadeOutDelay = 1.5f, fadeOutDuration = 0.25f;
    [Authored] Ease fadeOutEase = Ease.InCubic;
    OpacityGroup canvasGroup = null!;
    Vector3 originalScale;
    Vector2 originalAnchoredPosition;

    protected override void WhenCreated()
    {
        canvasGroup = Object.GetOrAdd<OpacityGroup>();
        (originalScale, originalAnchoredPosition) = (Rect.LocalScale, Rect.AnchoredPosition);
    }

    protected override void WhenEnabled()
    {
        Tween.KillAll(Rect, complete: true);
        Tween.KillAll(canvasGroup, complete: true);
        Rect.LocalScale = originalScale;
        Rect.AnchoredPosition = originalAnchoredPosition + new Vector2(offsetX, 0);
        canvasGroup.Alpha = 0;
        new Sequence()
            .Append(canvasGroup.TweenAlpha(1, fadeInDuration).Ease(fadeInEase))
            .Join(Rect.TweenAnchoredX(originalAnchoredPosition.X, fadeInDuration).Ease(fadeInEase))
            .Append(Rect.TweenScale(originalScale * bounceScale, bounceDuration).Ease(bounceEase))
            .Append(Rect.TweenScale(originalScale, SettleDuration))
            .Wait(fadeOutDelay)
            .Append(canvasGroup.TweenAlpha(0, fadeOutDuration).Ease(fadeOutEase))
            .OwnedBy(this);
    }
}
