namespace Vantora;

/// <summary>A purchase as the manager's compatibility report takes it.</summary>
public struct SdkTransactionRecord
{
    public string? OrderId { get; set; }
    public string? CurrencyCode { get; set; }
    public int Amount { get; set; }
    public string? Product { get; set; }
}

public class SdkTransactionRequest
{
    public string? OrderId { get; set; }
    public string? CurrencyCode { get; set; }
    public int Amount { get; set; }
    public string? Product { get; set; }
}
