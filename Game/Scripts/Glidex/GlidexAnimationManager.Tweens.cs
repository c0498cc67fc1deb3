namespace NSCopperKettle.View;

using System.Numerics;

// From settings to tweens.
public sealed partial class GlidexAnimationManager
{
    Tween? Forward(AnimationType type) => type switch
    {
        AnimationType.Fade => Set(FadeIn(), fadeEase, fadeDelay, fadeUseLooping, fadeLoopCount, fadeLoopType),
        AnimationType.Scale => Set(ScaleAll(), scaleEase, scaleDelay, scaleUseLooping, scaleLoopCount, scaleLoopType),
        AnimationType.Move => Set(Go(), moveEase, moveDelay, moveUseLooping, moveLoopCount, moveLoopType),
        AnimationType.Shake => Set(Shake(), shakeEase, shakeDelay, shakeUseLooping, shakeLoopCount, shakeLoopType),
        _ => Set(Swing(), swingEase, swingDelay, swingUseLooping, swingLoopCount, swingLoopType),
    };

    static Tween? Set(Tween? tween, Ease ease, float delay, bool loops, int count, LoopKind kind)
    {
        tween?.Ease(ease).Delay(delay);
        return loops ? tween?.Loops(count, kind) : tween;
    }

    /// <summary>Without delay and loops.</summary>
    Tween? Back(AnimationType type) => type switch
    {
        AnimationType.Fade => TweenAlpha(initialAlpha)?.Ease(fadeEase),
        AnimationType.Scale => usePunchScale ? null : Together(Targets.Select(t => t.At.TweenScale(t.Scale, scaleDuration).Ease(Ease.Linear))).Ease(scaleEase),
        AnimationType.Move => (spaceMode == SpaceMode.World
            ? Transform.TweenWorldPosition(initialWorldPosition, moveDuration) : Transform.TweenPosition(initialPosition, moveDuration)).Ease(moveEase),
        AnimationType.Swing => Transform.TweenRotation(initialRotation, swingDuration).Ease(swingEase),
        _ => null,
    };

    // ---- fade

    Tween? FadeIn()
    {
        SetAlpha(fadeFrom);
        return TweenAlpha(fadeTo);
    }

    Tween? TweenAlpha(float to) => canvasGroup?.TweenAlpha(to, fadeDuration) ?? graphic?.TweenAlpha(to, fadeDuration);

    void SetAlpha(float alpha)
    {
        if (canvasGroup != null) canvasGroup.Alpha = alpha;
        else if (graphic != null) graphic.Color = graphic.Color.WithAlpha(alpha);
    }

    // ---- scale

    IEnumerable<(Transform At, Vector3 Scale)> CustomTargets
    {
        get
        {
            for (var i = 0; useCustomScaleTargets && i < customScaleTargets.Count; i++)
                if (customScaleTargets[i] is { Object.IsAlive: true } target)
                    yield return (target, i < initialCustomScales.Count ? initialCustomScales[i] : Vector3.One);
        }
    }

    IEnumerable<(Transform At, Vector3 Scale)> Targets =>
        scaleSelfAsWell || !useCustomScaleTargets ? CustomTargets.Prepend((Transform, initialScale)) : CustomTargets;

    Sequence ScaleAll()
    {
        var goal = scaleMode switch { ScaleMode.UniformScale => new Vector3(uniformScale), ScaleMode.CustomScale => targetScale, _ => toScale };
        return Together(Targets.ToArray().Select(target =>
        {
            if (usePunchScale) target.At.LocalScale = target.Scale;
            else if (scaleMode == ScaleMode.FromToScale) target.At.LocalScale = fromScale;
            return usePunchScale ? target.At.PunchScale(punchStrength, scaleDuration) : target.At.TweenScale(goal, scaleDuration).Ease(Ease.Linear);
        }));
    }

    /// <summary>Easing and loops count for the whole.</summary>
    Sequence Together(IEnumerable<Tween> parts)
    {
        var all = new Sequence(this);
        foreach (var part in parts) all.Insert(0, part);
        return all;
    }

    // ---- move, shake, swing

    Tween Go()
    {
        var isWorld = spaceMode == SpaceMode.World;
        var target = targetTransform ?? Transform;
        var goal = moveMode switch
        {
            MoveMode.ToPosition => targetPosition,
            MoveMode.ByOffset => (isWorld ? Transform.Position : initialPosition) + moveOffset,
            _ => isWorld ? target.Position : target.LocalPosition,
        };
        if (useJump) return Transform.TweenJump(goal, jumpPower, jumpCount, moveDuration, isWorld);
        return isWorld ? Transform.TweenWorldPosition(goal, moveDuration) : Transform.TweenPosition(goal, moveDuration);
    }

    Tween Shake() => shakeType switch
    {
        ShakeType.Position => Transform.ShakePosition(shakeStrength, shakeDuration, shakeVibrato, shakeRandomness, shakeFadeOut),
        ShakeType.Rotation => Transform.ShakeRotation(shakeStrength, shakeDuration, shakeVibrato, shakeRandomness, shakeFadeOut),
        _ => Transform.ShakeScale(shakeStrength, shakeDuration, shakeVibrato, shakeRandomness, shakeFadeOut),
    };

    Tween Swing()
    {
        Transform.LocalRotation = Rotation.FromDegrees(WithAngle(swingAngleFrom));
        return Transform.TweenRotation(WithAngle(swingAngleTo), swingDuration);
    }

    Vector3 WithAngle(float angle)
    {
        var turned = initialRotation;
        turned[(int)swingAxis] = angle;
        return turned;
    }
}
