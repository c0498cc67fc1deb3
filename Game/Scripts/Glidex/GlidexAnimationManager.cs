namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>
/// Moves its object by settings alone: five kinds of animation, each with its own trigger, time, easing and loops. At most one
/// of a kind runs; playing it again starts it anew. The object always finds back to how it was created.
/// </summary>
public sealed partial class GlidexAnimationManager : Component, IPointerClick, IPointerEnter, IFocusChange
{
    static readonly AnimationType[] playOrder = [AnimationType.Fade, AnimationType.Scale, AnimationType.Shake, AnimationType.Move, AnimationType.Swing];

    readonly Dictionary<AnimationType, Tween> runningAnimations = [];
    readonly List<AnimationType> mouseTriggeredAnimations = [];
    readonly List<Vector3> initialCustomScales = [];
    Vector3 initialPosition, initialScale, initialRotation, initialWorldPosition;
    float initialAlpha = 1;
    OpacityGroup? canvasGroup;
    Graphic? graphic;

    /// <summary>Of all elements that grow when clicked, one stays large at a time.</summary>
    static GlidexAnimationManager? currentlyScaled;

    protected override void WhenCreated()
    {
        initialPosition = Transform.LocalPosition;
        initialWorldPosition = Transform.Position;
        initialScale = Transform.LocalScale;
        initialRotation = Rotation.ToDegrees(Transform.LocalRotation);
        initialCustomScales.Clear();
        if (useCustomScaleTargets) initialCustomScales.AddRange(customScaleTargets.Select(t => t?.LocalScale ?? Vector3.One));
        canvasGroup = Get<OpacityGroup>();
        graphic = Get<Graphic>();
        initialAlpha = canvasGroup?.Alpha ?? graphic?.Color.A ?? 1;
    }

    // ---- for buttons and events

    public void PlayFade() => PlaySingleAnimation(AnimationType.Fade);
    public void PlayScale() => PlaySingleAnimation(AnimationType.Scale);
    public void PlayMove() => PlaySingleAnimation(AnimationType.Move);
    public void PlayShake() => PlaySingleAnimation(AnimationType.Shake);
    public void PlaySwing() => PlaySingleAnimation(AnimationType.Swing);
    public void ReverseFade() => PlaySingleReverseAnimation(AnimationType.Fade);
    public void ReverseScale() => PlaySingleReverseAnimation(AnimationType.Scale);
    public void ReverseMove() => PlaySingleReverseAnimation(AnimationType.Move);
    public void ReverseSwing() => PlaySingleReverseAnimation(AnimationType.Swing);
    public void StopFade() => StopSingleAnimation(AnimationType.Fade);
    public void StopScale() => StopSingleAnimation(AnimationType.Scale);
    public void StopMove() => StopSingleAnimation(AnimationType.Move);
    public void StopShake() => StopSingleAnimation(AnimationType.Shake);
    public void StopSwing() => StopSingleAnimation(AnimationType.Swing);

    public void PlaySingleAnimation(AnimationType animationType)
    {
        StopSingleAnimation(animationType);
        if (IsOn(animationType)) Keep(animationType, Forward(animationType));
    }

    public void PlaySingleReverseAnimation(AnimationType animationType)
    {
        StopSingleAnimation(animationType);
        if (IsOn(animationType)) Keep(animationType, Back(animationType));
    }

    public void StopSingleAnimation(AnimationType animationType)
    {
        if (runningAnimations.Remove(animationType, out var running)) running.Kill();
    }

    void Keep(AnimationType animationType, Tween? tween)
    {
        if (tween == null) return;
        runningAnimations[animationType] = tween;
        tween.OnComplete(() => runningAnimations.Remove(animationType));
    }

    /// <summary>Stops everything; the object is as it was created.</summary>
    public void StopAnimation()
    {
        foreach (var running in runningAnimations.Values.ToArray()) running.Kill();
        runningAnimations.Clear();
        mouseTriggeredAnimations.Clear();
        Tween.KillAll(Transform);
        Transform.LocalPosition = initialPosition;
        Transform.LocalScale = initialScale;
        Transform.LocalRotation = Rotation.FromDegrees(initialRotation);
        foreach (var (target, scale) in CustomTargets) target.LocalScale = scale;
        SetAlpha(initialAlpha);
    }

    public void ResetToInitial()
    {
        StopAnimation();
        if (currentlyScaled == this) currentlyScaled = null;
    }

    // ---- triggers

    IEnumerable<AnimationType> With(AnimationTrigger trigger) => playOrder.Where(t => IsOn(t) && TriggerOf(t) == trigger);

    void Play(AnimationTrigger trigger)
    {
        foreach (var type in With(trigger)) PlaySingleAnimation(type);
    }

    protected override void WhenEnabled() => Play(AnimationTrigger.OnEnable);
    protected override void WhenStarted() => Play(AnimationTrigger.OnStart);

    protected override void WhenDisabled()
    {
        if (currentlyScaled == this) currentlyScaled = null;
    }

    protected override void WhenDestroyed() => ResetToInitial();

    void IPointerEnter.PointerEntered(PointerEvent e)
    {
        var wanted = With(AnimationTrigger.OnMouseEnter).ToArray();
        if (wanted.Length == 0) return;
        StopAnimation();
        mouseTriggeredAnimations.AddRange(wanted);
        foreach (var type in wanted) PlaySingleAnimation(type);
    }

    void IPointerEnter.PointerLeft(PointerEvent e)
    {
        if (mouseTriggeredAnimations.Count == 0) return;
        foreach (var type in mouseTriggeredAnimations)
        {
            StopSingleAnimation(type);
            if (type != AnimationType.Shake && reverseOnMouseExit) PlaySingleReverseAnimation(type);
        }
        mouseTriggeredAnimations.Clear();
        // What the pointer interrupted goes on.
        Play(AnimationTrigger.OnStart);
        Play(AnimationTrigger.OnEnable);
    }

    void IFocusChange.FocusGained() => Play(AnimationTrigger.OnSelect);

    void IFocusChange.FocusLost()
    {
        Play(AnimationTrigger.OnDeselect);
        foreach (var type in With(AnimationTrigger.OnSelect))
            if (type != AnimationType.Shake) PlaySingleReverseAnimation(type);
    }

    bool IPointerClick.TakesClicks => autoScaleOnClick && enableScale;

    void IPointerClick.PointerClicked(PointerEvent e)
    {
        scaleTrigger = AnimationTrigger.Manual;
        if (currentlyScaled != null && currentlyScaled != this) currentlyScaled.ReverseScale();
        PlayScale();
        currentlyScaled = this;
    }
}
