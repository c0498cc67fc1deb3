namespace NSDiary;

using NSCopperKettle.Repository;
using NSDiary.Model;

public sealed class GirlRepository : JsonRepository<GirlRepository, Girl>
{
    protected override string JsonFile() => "Diary/Girl.json";
}
