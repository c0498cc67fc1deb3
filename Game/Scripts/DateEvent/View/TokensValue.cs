namespace NSDateEvent.View;

using NSCopperKettle.Base;
using NSDateEvent.Save;

/// <summary>How much tea is ready. The cup swells while the kettle is full.</summary>
public sealed class TokensValue : UIView
{
    [Authored] Label tokensCountText;
    [Authored] Transform iconTransform;
    [Authored] float pulseScale = 1.2f, pulseDuration = 0.5f;
    Tween? pulse;

    static DateEventInstance? Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent;

    protected override void EachFrame()
    {
        if (Guests is not { } guests) return;
        tokensCountText.Text = $"{guests.TokensToClaim}/{guests.CurrentTimeToTokens.TokensPerMaxTime}";
        if (!guests.CanClaimMaxTokens) Rest();
        else pulse ??= iconTransform.TweenScale(pulseScale, pulseDuration).Ease(Ease.InOutSine).Loops(-1, LoopKind.Yoyo);
    }

    protected override void WhenDisabled() => Rest();

    void Rest()
    {
        if (pulse == null) return;
        pulse.Kill();
        pulse = null;
        iconTransform.LocalScale = System.Numerics.Vector3.One;
    }
}
