namespace NSTappingEvent;

using NSCopperKettle.Repository;
using NSTappingEvent.Model;

public sealed class TappingEventRepository : JsonRepository<TappingEventRepository, TappingEvent>
{
    protected override string JsonFile() => "TappingEvent/TappingEvent.json";

    public TappingEvent? GetActiveEvent() => GetFirst(row => row.Active);
}
