namespace NSCounter;

using NSCopperKettle.Repository;
using NSCounter.Model;

public sealed class CounterRepository : JsonRepository<CounterRepository, Counter>
{
    protected override string JsonFile() => "Counter/Counter.json";
}
