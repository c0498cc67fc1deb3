namespace NSCopperKettle.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Something of the map on its way to a rack or a trunk, with a trail of sparks.</summary>
public sealed class FlyingItemMapView : UIView
{
    [Authored] float flightTime = 0.9f, rotationTime = 0.9f, scaleUpFactor = 1.2f, scaleDuration = 0.3f;
    [Authored] Vector3 rotationAngle = new(0, 0, 360);
    [Authored] Particles particleSystemInstance;
    Transform? flyTransform;

    public void Setup(Transform mapObject, Vector3 from, Transform target, Action? finishAction)
    {
        Show();
        flyTransform = mapObject;
        // It flies to where the target is now, also when that moves on.
        var (goal, normal) = (target.Position, mapObject.LocalScale);
        mapObject.Position = from;
        particleSystemInstance.Transform.Position = from;
        particleSystemInstance.Play();
        StopRoutines();
        Run(Follow());
        var sequence = new Sequence(mapObject)
            .Append(Grow())
            .Append(mapObject.TweenScale(normal, scaleDuration).Ease(Ease.InOutQuad))
            .Append(mapObject.TweenWorldPosition(goal, flightTime).Ease(Ease.InQuad))
            .Join(mapObject.TweenTurn(rotationAngle, rotationTime).Ease(Ease.InOutQuad))
            .Append(Grow().Ease(Ease.InOutQuad))
            .Append(mapObject.TweenScale(normal, scaleDuration).Ease(Ease.InOutQuad));
        sequence.OnComplete(() => Arrive(mapObject, goal, finishAction)).OnEnd(FadeOut);

        Tween Grow() => mapObject.TweenScale(normal * scaleUpFactor, scaleDuration);
    }

    IEnumerator Follow()
    {
        while (flyTransform is { Object.IsAlive: true })
        {
            particleSystemInstance.Transform.Position = flyTransform.Position;
            yield return null;
        }
    }

    void Arrive(Transform mapObject, Vector3 goal, Action? finishAction)
    {
        mapObject.Position = goal;
        mapObject.LocalRotation = Quaternion.Identity;
        finishAction?.Invoke();
        SoundController.Instance.PlaySound("MapFlyCompleted");
    }

    /// <summary>Also when what flew is gone before it arrived.</summary>
    void FadeOut()
    {
        if (!IsAlive) return;
        flyTransform = null;
        particleSystemInstance.Stop();
        TaskController.Instance.WaitFor(particleSystemInstance.Duration).Then(Hide);
    }
}
