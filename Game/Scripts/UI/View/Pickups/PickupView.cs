namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Sends icons flying to the counters, and goods over the map.</summary>
public sealed class PickupView : UIView
{
    [Authored] FlyingItemView flyingItemView;
    [Authored] FlyingItemMapView flyingItemMapView;
    /// <summary>Seconds until each icon starts.</summary>
    [Authored] FloatRange flyDelay = new(0, 0.3f);
    [Authored] int numberOfInstances = 5, shakeVibrato = 10, scaleLoops = 2;
    [Authored] float shakeDuration = 1, shakeStrength = 0.5f, shakeRandomness = 90, scaleDuration = 0.5f, scaleMultiplier = 1.2f;
    [Authored] bool shakeFadeOut = true;
    [Authored] LoopKind scaleLoopType = LoopKind.Yoyo;
    readonly List<FlyingItemView> flyingItems = [];
    readonly List<FlyingItemMapView> flyingMapItems = [];

    public bool IsFlying => flyingItems.Exists(item => item.Object.ActiveSelf);

    protected override void WhenCreated() => PickupController.Instance.Attach(this);

    [ObserverMethod]
    void OnPickup(Vector3 from, Transform target, string iconId, long amount, Action? finishAction)
    {
        // One of them says how much it is: five numbers over each other say nothing.
        for (var i = 0; i < numberOfInstances; i++)
        {
            var shown = i == 0 ? amount : 1;
            TaskController.Instance.WaitFor(flyDelay.Random()).Then(() => Launch(from, target, iconId, shown, finishAction));
        }
    }

    void Launch(Vector3 from, Transform target, string iconId, long amount, Action? finishAction)
    {
        var item = GetOrCreateItem(flyingItemView, flyingItems);
        Tween.KillAll(item.Transform);
        item.Setup(from, target, iconId, amount, finishAction);
        item.Transform.LocalScale = Vector3.One;
        item.Transform.ShakeScale(new Vector3(shakeStrength), shakeDuration, shakeVibrato, shakeRandomness, shakeFadeOut);
        item.Transform.TweenScale(scaleMultiplier, scaleDuration).Loops(scaleLoops, scaleLoopType);
    }

    [ObserverMethod]
    void OnPickupMap(Transform transform, Vector3 from, Transform target, Action? finishAction) =>
        GetOrCreateItem(flyingItemMapView, flyingMapItems).Setup(transform, from, target, finishAction);
}
