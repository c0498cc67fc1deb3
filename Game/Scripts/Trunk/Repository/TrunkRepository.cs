namespace NSTrunk;

using NSCopperKettle.Repository;
using NSTrunk.Model;

public sealed class TrunkRepository : JsonRepository<TrunkRepository, Trunk>
{
    protected override string JsonFile() => "Trunk/Trunk.json";
}
