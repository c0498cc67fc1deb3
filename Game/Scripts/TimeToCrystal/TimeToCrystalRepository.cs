namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>What it costs to finish a timer now; between two rows the price follows the time that is left.</summary>
public sealed class TimeToCrystalRepository : JsonRepository<TimeToCrystalRepository, TimeToCrystal>
{
    protected override string JsonFile() => "TimeToCrystal/TimeToCrystal.json";

    public Crystal GetCrystalPrice(Timer timer) => GetCrystalPrice((long)timer.Remaining.TotalSeconds);

    public Crystal GetCrystalPrice(long time)
    {
        if (time <= 0 || GetCount() == 0) return Crystal.ValueOf(0);
        var at = repository.FindIndex(row => row.time >= time);
        if (at < 0) return Crystal.ValueOf(GetLast()!.crystal);
        if (at == 0) return Crystal.ValueOf(repository[0].crystal);
        var (before, after) = (repository[at - 1], repository[at]);
        var part = (float)(after.crystal - before.crystal) / (after.time - before.time) * (time - before.time);
        return Crystal.ValueOf(before.crystal + (long)part);
    }
}
