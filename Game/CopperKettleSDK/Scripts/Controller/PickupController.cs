namespace NSCopperKettle;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>Sends rewards flying to the counters, and goods to their place on the map.</summary>
public sealed class PickupController : MonoController<PickupController>
{
    public void Pickup(Vector3 from, Transform target, string iconId, long amount, Action finishAction) =>
        NotifyAll("OnPickup", from, target, iconId, amount, finishAction);

    public void Pickup(Vector3 from, Gold gold) => PickupCurrency(from, FlyingTargets.Instance.Gold, gold);
    public void Pickup(Vector3 from, Energy energy) => PickupCurrency(from, FlyingTargets.Instance.Energy, energy);

    void PickupCurrency(Vector3 from, Transform target, Currency amount) =>
        Pickup(from, target, amount.GetID(), amount.Value, () => CurrenciesController.Instance.FleshCurrency(amount.GetID()));

    public void PickupMap(Transform transform, Vector3 from, Transform target, Action finishAction) =>
        NotifyAll("OnPickupMap", transform, from, target, finishAction);
}
