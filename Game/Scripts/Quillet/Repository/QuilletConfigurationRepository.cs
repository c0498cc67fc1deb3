namespace NSQuillet;

using NSCopperKettle.Repository;
using NSQuillet.Model;

public sealed class QuilletConfigurationRepository : JsonRepository<QuilletConfigurationRepository, QuilletConfiguration>
{
    protected override string JsonFile() => "Story/QuilletConfiguration.json";
}
