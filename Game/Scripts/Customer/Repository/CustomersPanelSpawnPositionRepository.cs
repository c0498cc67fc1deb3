namespace NSCustomer;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Where a heroine stands in the customer panel, if not where all others do.</summary>
public sealed class CustomersPanelSpawnPositionRepository : JsonRepository<CustomersPanelSpawnPositionRepository, KeyVector2Pair>
{
    protected override string JsonFile() => "Customer/CustomersPanelSpawnPosition.json";
}
