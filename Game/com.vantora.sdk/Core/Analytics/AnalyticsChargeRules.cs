namespace Vantora.Analytics;

static class AnalyticsChargeRules
{
    /// <summary>Refuses a charge that the collector could not book.</summary>
    public static void Check(string pipeline, string gameUserId, string? orderId, string? currencyCode, int amount)
    {
        if (string.IsNullOrWhiteSpace(gameUserId))
            throw new InvalidOperationException($"Analytics {pipeline} charge requires a logged-in game user.");
        if (string.IsNullOrWhiteSpace(orderId))
            throw new ArgumentException($"Analytics {pipeline} charge requires a non-empty order id.", nameof(orderId));
        if (string.IsNullOrWhiteSpace(currencyCode) || currencyCode.Length != 3)
            throw new ArgumentException($"Analytics {pipeline} charge requires a three-letter currency code.", nameof(currencyCode));
        if (amount <= 0)
            throw new ArgumentOutOfRangeException(nameof(amount), $"Analytics {pipeline} charge amount must be greater than zero.");
    }
}
