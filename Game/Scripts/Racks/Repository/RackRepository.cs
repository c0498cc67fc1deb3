namespace NSRack;

using NSCopperKettle.Repository;
using NSRack.Model;

public sealed class RackRepository : JsonRepository<RackRepository, Rack>
{
    protected override string JsonFile() => "Rack/Rack.json";
}
