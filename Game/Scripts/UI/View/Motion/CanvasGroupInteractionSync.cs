namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>What is faded out can't be pressed.</summary>
public sealed class CanvasGroupInteractionSync : View
{
    const float LeastAlpha = 0.1f;
    OpacityGroup canvasGroup = null!;

    protected override void WhenCreated() => canvasGroup = Require<OpacityGroup>();
    protected override void EachFrame() => canvasGroup.Interactable = canvasGroup.BlocksPointer = canvasGroup.Alpha > LeastAlpha;
}
