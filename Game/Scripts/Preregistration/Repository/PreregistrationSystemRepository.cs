namespace NSPreregistration;

using NSCopperKettle.Repository;
using NSPreregistration.Model;

public sealed class PreregistrationSystemRepository : JsonRepository<PreregistrationSystemRepository, PreregistrationSystem>
{
    protected override string JsonFile() => "Preregistration/Preregistration.json";

    public PreregistrationSystem PreregistrationSystem => GetFirst()!;
}
