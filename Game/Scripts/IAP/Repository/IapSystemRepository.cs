namespace NSIAP;

using NSCopperKettle.Repository;
using NSIAP.Model;

public sealed class IapSystemRepository : JsonRepository<IapSystemRepository, IapSystem>
{
    protected override string JsonFile() => "Offers/IapSystem.json";

    public IapSystem IapSystem => GetFirst() ?? new();
}
