namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Makes something throb as long as its value changes.</summary>
public sealed class DoPunch : View
{
    [Authored] Transform? targetTransform;
    [Authored] Vector3 punchScale = new(0.2f);
    [Authored] float punchDuration = 0.5f, elasticity = 1;
    [Authored] int vibrato = 10;
    Vector3 originalScale = Vector3.One;
    Tween? punchTween;

    public bool IsPunching { get; private set; }

    protected override void WhenCreated()
    {
        if (targetTransform != null) originalScale = targetTransform.LocalScale;
    }

    public void StartPunch()
    {
        if (IsPunching) return;
        IsPunching = true;
        Punch();
    }

    public void Punch()
    {
        if (!IsPunching || targetTransform == null) return;
        targetTransform.LocalScale = originalScale;
        punchTween = targetTransform.PunchScale(punchScale, punchDuration, vibrato, elasticity).OwnedBy(this).OnComplete(Punch);
    }

    public void StopPunch()
    {
        IsPunching = false;
        punchTween?.Kill();
        if (targetTransform != null) targetTransform.LocalScale = originalScale;
    }
}
