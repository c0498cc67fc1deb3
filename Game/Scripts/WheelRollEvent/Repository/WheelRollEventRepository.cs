namespace NSWheelRollEvent;

using NSCopperKettle.Repository;
using NSWheelRollEvent.Model;

public sealed class WheelRollEventRepository : JsonRepository<WheelRollEventRepository, WheelRollEvent>
{
    protected override string JsonFile() => "WheelRollEvent/WheelRollEvent.json";
}
