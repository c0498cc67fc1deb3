namespace NSTutorial.View;

/// <summary>Says that a tap goes on: it fades in, and its arrow comes and goes.</summary>
public sealed class TutorialInputIndicator : Component
{
    [Authored, Optional] Image? arrowImage;
    [Authored] Color pingColor = Color.White.WithAlpha(0), pongColor = Color.White;
    [Authored] float pingPongTime = 1.5f, revealTime = 0.5f;
    double showTime;

    public void Show()
    {
        showTime = FrameTime.UnscaledNow;
        Object.SetActive(true);
        EachFrame();
    }

    public void Hide() => Object.SetActive(false);

    protected override void EachFrame()
    {
        var time = (float)(FrameTime.UnscaledNow - showTime);
        Object.GetOrAdd<OpacityGroup>().Alpha = revealTime <= 0 ? 1 : Math.Clamp(time / revealTime, 0, 1);
        if (arrowImage == null) return;
        var there = pingPongTime - MathF.Abs(time % (2 * pingPongTime) - pingPongTime);
        arrowImage.Color = Color.Lerp(pingColor, pongColor, Math.Clamp(there, 0, 1));
    }
}
