namespace NSCopperKettle.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Something of the map on its way to a rack or a trunk, with a trail of sparks.</summary>
public sealed class FlyingItemMapView : UIView
{
    [Authored] float riseTime = 0.28f, flightTime = 0.85f, landingTime = 0.3f;
    /// <summary>Beside its usual size: as it leaves the screen's edge, at its highest, and as it arrives.</summary>
    [Authored] float leavingSize = 2.2f, highestSize = 3f, arrivingSize = 1.6f;
    /// <summary>How high its way bends, beside its length.</summary>
    [Authored] float bend = 0.3f;
    [Authored] Particles particleSystemInstance;
    Transform? flyTransform;

    public void Setup(Transform mapObject, Vector3 from, Transform target, Action? finishAction)
    {
        Show();
        flyTransform = mapObject;
        // It flies to where the target is now, also when that moves on.
        var (goal, normal) = (target.Position, mapObject.LocalScale);
        var top = Vector3.Lerp(from, goal, 0.4f) + new Vector3(0, Vector3.Distance(from, goal) * bend, 0);
        mapObject.Position = from;
        mapObject.LocalScale = normal * leavingSize;
        particleSystemInstance.Transform.Position = from;
        particleSystemInstance.Play();
        StopRoutines();
        Run(Follow());
        new Sequence(mapObject)
            .Append(mapObject.TweenScale(normal * highestSize, riseTime).Ease(Ease.OutBack))
            .Append(new Tween(mapObject, flightTime, () => Fly).Ease(Ease.InOutSine))
            .Join(mapObject.TweenTurn(new Vector3(0, 0, 360), flightTime).Ease(Ease.InOutSine))
            .Join(mapObject.TweenScale(normal * arrivingSize, flightTime).Ease(Ease.InQuad))
            .Append(mapObject.TweenScale(normal, landingTime).Ease(Ease.OutBounce))
            .OnComplete(() => Arrive(mapObject, goal, finishAction)).OnEnd(FadeOut);

        void Fly(float part) => mapObject.Position = Vector3.Lerp(Vector3.Lerp(from, top, part), Vector3.Lerp(top, goal, part), part);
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
