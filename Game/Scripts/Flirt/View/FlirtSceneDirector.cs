namespace NSFlirt.View;

using System.Collections;
using System.Numerics;
using NSFlirt.Model;

/// <summary>Shows a card in several views, with a flash between them, then all of it, and then lets its words come in.</summary>
public sealed class FlirtSceneDirector : Component
{
    /// <summary>What lies under a light that hides all of it would only be painted when that fades.</summary>
    const float DawnLight = 0.97f, DawnDelay = 0.15f, DawnSeconds = 0.6f;

    [Authored] RectTransform viewport, contentRoot;
    [Authored] Curve zoomCurve = Curve.EaseInOut;
    [Authored] float finalZoomOutDuration = 0.6f;
    /// <summary>All of the card covers the screen; else it fits in.</summary>
    [Authored] bool fillScreenOnReveal = true;
    [Authored, Optional] Image? flashOverlay;
    [Authored, Optional] AudioClip? flashSound;
    [Authored] List<FlirtShot> shots = [];
    [Authored, Optional] FlirtRevealSequencer? revealSequencer;
    Routine? running;
    Action? onComplete;

    public IReadOnlyList<FlirtShot> Shots => shots;
    public RectTransform Viewport => viewport;

    /// <summary>Looks at another part than the template says.</summary>
    internal void Aim(string shot, Vector2 middle, float width)
    {
        var size = new Vector2(width, width * 9 / 16) / contentRoot.Size;
        var at = middle / contentRoot.Size;
        shots = [.. shots.Select(s => s.label == shot ? s.At(new Vector4(at.X - size.X / 2, 1 - at.Y - size.Y / 2, size.X, size.Y)) : s)];
    }

    public void Play(Action onSequenceComplete)
    {
        running?.Stop();
        onComplete = onSequenceComplete;
        running = Run(Sequence());
    }

    IEnumerator Sequence()
    {
        ResetFlash();
        Dawn();
        revealSequencer?.PrepareHidden();
        Apply(shots.Count > 0 ? FrameOf(shots[0]) : WholeCard);
        for (var i = 0; i < shots.Count; i++)
        {
            var shot = shots[i];
            if (i > 0) yield return Zoom(FrameOf(shot), shot.zoomDuration);
            if (shot.holdDuration > 0) yield return Wait.Seconds(shot.holdDuration);
            if (shot.flashAfter) yield return Flash(shot);
        }
        yield return Zoom(WholeCard, finalZoomOutDuration);
        if (revealSequencer != null) yield return revealSequencer.PlayRoutine();
        Finish();
    }

    /// <summary>Everything is there at once.</summary>
    public void Skip()
    {
        running?.Stop();
        ResetFlash();
        revealSequencer?.CompleteInstant();
        Finish();
    }

    protected override void WhenResized()
    {
        if (running == null) Apply(WholeCard);
    }

    void Finish()
    {
        running = null;
        Apply(WholeCard);
        var completed = onComplete;
        onComplete = null;
        completed?.Invoke();
    }

    // ---- the camera

    (float Scale, Vector2 Position) WholeCard => FrameOf(new Vector4(0, 0, 1, 1), fillScreenOnReveal, viewport.Size, contentRoot.Size);
    (float Scale, Vector2 Position) FrameOf(FlirtShot shot) => FrameOf(shot.frameRect, shot.fillScreen, viewport.Size, contentRoot.Size);

    /// <summary>How large the card is shown and where, so that a part of it fills the view.</summary>
    public static (float Scale, Vector2 Position) FrameOf(Vector4 part, bool fills, Vector2 view, Vector2 card)
    {
        const float least = 0.0001f;
        var across = view.X / Math.Max(Math.Max(part.Z, least) * card.X, least);
        var down = view.Y / Math.Max(Math.Max(part.W, least) * card.Y, least);
        var scale = fills ? Math.Max(across, down) : Math.Min(across, down);
        return (scale, -new Vector2((part.X + part.Z / 2 - 0.5f) * card.X, (part.Y + part.W / 2 - 0.5f) * card.Y) * scale);
    }

    void Apply((float Scale, Vector2 Position) frame)
    {
        contentRoot.LocalScale = new Vector3(frame.Scale, frame.Scale, 1);
        contentRoot.AnchoredPosition = frame.Position;
    }

    IEnumerator Zoom((float Scale, Vector2 Position) to, float seconds)
    {
        var (scale, position) = (contentRoot.LocalScale.X, contentRoot.AnchoredPosition);
        for (var passed = FrameTime.Delta; passed < seconds; passed += FrameTime.Delta)
        {
            var progress = zoomCurve.At(passed / seconds);
            Apply((scale + (to.Scale - scale) * progress, position + (to.Position - position) * progress));
            yield return null;
        }
        Apply(to);
    }

    // ---- flashes

    /// <summary>She comes out of the light; meanwhile her place is painted.</summary>
    void Dawn()
    {
        if (flashOverlay is not { } light) return;
        light.Color = light.Color.WithAlpha(DawnLight);
        Tween.Float(light, DawnLight, 0, DawnSeconds, part => light.Color = light.Color.WithAlpha(part)).Delay(DawnDelay);
    }

    void ResetFlash()
    {
        if (flashOverlay == null) return;
        Tween.KillAll(flashOverlay);
        flashOverlay.Object.SetActive(true);
        flashOverlay.CatchesPointer = false;
        flashOverlay.Color = flashOverlay.Color.WithAlpha(0);
    }

    IEnumerator Flash(FlirtShot shot)
    {
        if (flashOverlay == null) yield break;
        if (flashSound != null) SoundController.Instance.PlayAudioClip(flashSound);
        flashOverlay.Color = shot.flashColor.WithAlpha(0);
        yield return Fade(flashOverlay, 1, shot.flashInDuration);
        if (shot.flashHoldDuration > 0) yield return Wait.Seconds(shot.flashHoldDuration);
        yield return Fade(flashOverlay, 0, shot.flashOutDuration);
    }

    static IEnumerator Fade(Image overlay, float to, float seconds)
    {
        var from = overlay.Color.A;
        for (var passed = FrameTime.Delta; passed < seconds; passed += FrameTime.Delta)
        {
            overlay.Color = overlay.Color.WithAlpha(from + (to - from) * passed / seconds);
            yield return null;
        }
        overlay.Color = overlay.Color.WithAlpha(to);
    }
}
