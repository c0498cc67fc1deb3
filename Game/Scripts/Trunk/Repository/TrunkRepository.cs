namespace NSTrunk;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSTrunk.Model;

public sealed class TrunkRepository : JsonRepository<TrunkRepository, Trunk>
{
    protected override string JsonFile() => "Trunk/Trunk.json";
}
