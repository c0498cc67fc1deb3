namespace NSPreregistration;

using NSCopperKettle.Repository;
using NSPreregistration.Model;

public sealed class ActivationSystemRepository : JsonRepository<ActivationSystemRepository, PreregistrationSystem>
{
    protected override string JsonFile() => "Preregistration/Activation.json";

    public PreregistrationSystem ActivationSystem => GetFirst()!;
}
