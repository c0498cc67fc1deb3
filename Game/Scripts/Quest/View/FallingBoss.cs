namespace NSQuest.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>Looks over the edge of the window for a last time.</summary>
public sealed class FallingBoss : UIView
{
    const float StandSeconds = 0.7f, FallSeconds = 0.7f;

    /// <param name="fallen">There it lies.</param>
    public void Fall(Action fallen)
    {
        Show();
        Transform.LocalRotation = Quaternion.Identity;
        After(StandSeconds, () => Transform.TweenTurn(new Vector3(0, 0, -80), FallSeconds).Ease(Ease.OutBounce));
        After(StandSeconds + FallSeconds, () =>
        {
            Celebration.Instance.Shine(Rect);
            fallen();
        });
    }

    /// <summary>Nobody sees it any more.</summary>
    protected override void WhenDisabled() => CancelCalls();
}
