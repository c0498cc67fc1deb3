/*
 * Carries the values of a login and of a purchase as plain nullable properties, with no checks
 * here.
 */
namespace Vantora.Analytics;

public sealed class AnalyticsLoginRequest
{
    public string? GameUserId { get; set; }
    public string? PlatformUserId { get; set; }
}

public sealed class AnalyticsChargeRequest
{
    public string? OrderId { get; set; }
    public string? CurrencyCode { get; set; }
    public int Amount { get; set; }
    public string? ProductId { get; set; }
}
