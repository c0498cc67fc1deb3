namespace NSDateEvent.View;

using System.Collections;
using System.Numerics;

/// <summary>New points: the number turns gold, number and bar swell, then all settles.</summary>
public sealed class FlashAndPunch : Component
{
    const float RiseShare = 0.4f;

    [Authored] Label levelPointsText;
    [Authored] Color flashColor = new(1, 0.85f, 0);
    [Authored] float textPunchMultiplier = 1.3f, barPunchMultiplier = 1.05f, animationDuration = 0.35f;
    Vector3 barScale, textScale;
    Color textColor;
    Routine? animation;

    protected override void WhenCreated() => (barScale, textScale, textColor) = (Transform.LocalScale, levelPointsText.Transform.LocalScale, levelPointsText.Color);

    public void TriggerFlashAndPunch()
    {
        animation?.Stop();
        animation = Run(Animate());
    }

    IEnumerator Animate()
    {
        var rise = RiseShare * animationDuration;
        for (var passed = 0f; passed < rise; passed += FrameTime.Delta)
        {
            Show(passed / rise);
            yield return null;
        }
        var settle = animationDuration - rise;
        for (var passed = 0f; passed < settle; passed += FrameTime.Delta)
        {
            Show(1 - passed / settle);
            yield return null;
        }
        Show(0);
    }

    /// <param name="strength">0 is at rest.</param>
    void Show(float strength)
    {
        Transform.LocalScale = Rest(barScale) * (1 + (barPunchMultiplier - 1) * strength);
        levelPointsText.Transform.LocalScale = Rest(textScale) * (1 + (textPunchMultiplier - 1) * strength);
        levelPointsText.Color = Color.Lerp(textColor, flashColor, strength);
    }

    static Vector3 Rest(Vector3 scale) => scale == Vector3.Zero ? Vector3.One : scale;

    protected override void WhenDisabled()
    {
        animation?.Stop();
        Show(0);
    }
}
