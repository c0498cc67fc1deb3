namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Where rewards fly to.</summary>
public sealed class FlyingTargets : MonoSingleton<FlyingTargets>
{
    [Authored] Transform experience, gold, crystal, energy;

    public Transform Experience => experience;
    public Transform Gold => gold;
    public Transform Crystal => crystal;
    public Transform Energy => energy;

    /// <summary>The counter of a currency, if it has one there.</summary>
    public Transform? Of(string currencyId) => currencyId switch
    {
        NSCopperKettle.Model.Gold.Id => gold,
        NSCopperKettle.Model.Crystal.Id => crystal,
        NSCopperKettle.Model.Energy.Id => energy,
        _ => null,
    };

    /// <summary>Places that need the upper edge have no counters, and the wishes have others.</summary>
    public static bool IsShown(Transform counter) => counter.Object.Active && counter.Object.InParents<OpacityGroup>() is not { Alpha: 0 };
}
