namespace Vantora.Analytics;

/// <summary>Builds, sends and keeps the events; a runtime drives it.</summary>
public interface IAnalyticsPipeline : IDisposable
{
    string ApiUrl { get; }
    Task InitializeAsync(CancellationToken cancellationToken);
    Task LoginAsync(string? gameUserId, string? platformUserId, CancellationToken cancellationToken);
    void Logout();
    Task ChargeAsync(string? orderId, string? currencyCode, int amount, string? product, CancellationToken cancellationToken);
    /// <summary>The periodic step. Cheap to call every frame: nothing happens until something is due.</summary>
    Task TickAsync(CancellationToken cancellationToken);
}
