namespace NSFlirt.View;

using System.Collections;
using System.Numerics;
using NSFlirt.Model;

/// <summary>Lets the parts of a card come in, one after the other.</summary>
public sealed class FlirtRevealSequencer : Component
{
    [Authored] List<FlirtRevealStep> steps = [];
    readonly Dictionary<SceneObject, (Vector2 Position, Vector3 Scale)> resting = [];
    Routine? running;

    public IReadOnlyList<FlirtRevealStep> Steps => steps;

    /// <summary>Before the views of the card begin.</summary>
    public void PrepareHidden()
    {
        resting.Clear();
        foreach (var step in steps)
        {
            if (step.target is not { } target) continue;
            if (target.Transform is RectTransform rect) resting.TryAdd(target, (rect.AnchoredPosition, rect.LocalScale));
            if (step is { deactivateWhilePreparing: true, mode: FlirtRevealStepMode.RevealIn }) target.SetActive(false);
        }
    }

    public void Play()
    {
        Stop();
        running = Run(PlayRoutine());
    }

    public IEnumerator PlayRoutine()
    {
        foreach (var step in steps)
        {
            if (step.delayBefore > 0) yield return Wait.Seconds(step.delayBefore);
            if (step.sound != null) SoundController.Instance.PlayAudioClip(step.sound);
            var tween = Build(step);
            if (step.waitForCompletion && tween != null) yield return Wait.Until(() => !tween.IsActive);
            if (step.holdAfter > 0) yield return Wait.Seconds(step.holdAfter);
        }
        running = null;
    }

    Tween? Build(FlirtRevealStep step)
    {
        if (step.target is not { } target) return null;
        return step.mode == FlirtRevealStepMode.GreyOut ? GreyOut(step, target) : Reveal(step, target);
    }

    Sequence? Reveal(FlirtRevealStep step, SceneObject target)
    {
        var rect = target.Transform as RectTransform;
        var scale = resting.TryGetValue(target, out var rest) ? rest.Scale : rect?.LocalScale ?? Vector3.One;
        var fade = step.animateFade ? target.GetOrAdd<OpacityGroup>() : null;
        if (fade != null) fade.Alpha = 0;
        if (rect != null && step.animatePosition) rect.AnchoredPosition = step.fromPosition;
        if (rect != null && step.animateScale) rect.LocalScale = step.fromScale;
        target.SetActive(true);
        if (!step.HasTween) return null;
        var all = new Sequence();
        if (rect != null && step.animatePosition) all.Insert(0, rect.TweenAnchored(step.toPosition, step.moveDuration).Ease(step.moveEase));
        if (rect != null && step.animateScale) all.Insert(0, rect.TweenScale(scale, step.scaleDuration).Ease(step.scaleEase));
        if (fade != null) all.Insert(0, fade.TweenAlpha(1, step.fadeDuration).Ease(Ease.OutQuad));
        all.OwnedBy(this);
        return all;
    }

    Sequence GreyOut(FlirtRevealStep step, SceneObject target)
    {
        var all = new Sequence();
        foreach (var graphic in target.All<Graphic>()) all.Insert(0, graphic.TweenColor(step.greyOutColor, step.greyOutDuration).Ease(Ease.InQuad));
        all.OwnedBy(this);
        if (step.deactivateOnComplete) all.OnComplete(() => target.SetActive(false));
        return all;
    }

    public void Stop()
    {
        running?.Stop();
        running = null;
        Tween.KillAll(this);
    }

    protected override void WhenDisabled() => Stop();

    public void CompleteInstant()
    {
        Stop();
        foreach (var step in steps)
            if (step.target is { } target) Complete(step, target);
    }

    void Complete(FlirtRevealStep step, SceneObject target)
    {
        if (step.mode == FlirtRevealStepMode.GreyOut)
        {
            if (step.deactivateOnComplete) target.SetActive(false);
            else foreach (var graphic in target.All<Graphic>()) graphic.Color = step.greyOutColor;
            return;
        }
        target.SetActive(true);
        if (target.Transform is RectTransform rect && resting.TryGetValue(target, out var rest))
            (rect.AnchoredPosition, rect.LocalScale) = (step.animatePosition ? step.toPosition : rest.Position, rest.Scale);
        if (target.Get<OpacityGroup>() is { } fade) fade.Alpha = 1;
    }
}
