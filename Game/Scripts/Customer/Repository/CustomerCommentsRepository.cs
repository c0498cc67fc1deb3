namespace NSCustomer;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>What customers say, as text keys.</summary>
public sealed class CustomerCommentsRepository : JsonRepository<CustomerCommentsRepository, ListModelString>
{
    protected override string JsonFile() => "Customer/CustomerComments.json";

    string AnyOf(string row) => GetByID(row)!.List.PickRandom()!;

    public string GetPositiveBargingComment() => AnyOf("positiveBarging");
    public string GetNegativeBargingComment() => AnyOf("negativeBarging");
    public string GetPositiveFlertComment() => AnyOf("positiveFlert");
    public string GetNegativeFlertComment() => AnyOf("negativeFlert");
    public string GetPositiveCommentsViewItem() => AnyOf("PositiveCommentsViewItem");
    public string GetNegativeCommentsViewItem() => AnyOf("NegativeCommentsViewItem");
}
