namespace NSExpansion;

using NSCopperKettle.Repository;
using NSExpansion.Model;

public sealed class ExpansionRepository : JsonRepository<ExpansionRepository, Expansion>
{
    protected override string JsonFile() => "Expansion/Expansion.json";
}
