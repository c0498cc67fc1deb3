namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Where rewards fly to.</summary>
public sealed class FlyingTargets : MonoSingleton<FlyingTargets>
{
    [Authored] Transform gold, energy, crystal, experience;

    public Transform Gold => gold;
    public Transform Energy => energy;
    public Transform Crystal => crystal;
    public Transform Experience => experience;
}
