namespace NSDateEvent;

using NSCopperKettle.Repository;
using NSDateEvent.Model;

public sealed class DateEventRepository : JsonRepository<DateEventRepository, DateEvent>
{
    protected override string JsonFile() => "DateEvent/DateEvent.json";
}
