namespace NSRack;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSRack.Model;

public sealed class RackRepository : JsonRepository<RackRepository, Rack>
{
    protected override string JsonFile() => "Rack/Rack.json";
}
