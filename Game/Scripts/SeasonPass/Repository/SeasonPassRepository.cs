namespace NSSeasonPass;

using NSCopperKettle.Repository;
using NSSeasonPass.Model;

public sealed class SeasonPassRepository : JsonRepository<SeasonPassRepository, SeasonPass>
{
    protected override string JsonFile() => "SeasonPass/SeasonPass.json";
}
