namespace Vantora.Analytics;

/// <summary>One life of telemetry, from a login to the next logout. Its operations only start the work.</summary>
public interface IAnalyticsRuntime : IDisposable
{
    bool IsAvailable { get; }
    void Login(AnalyticsLoginRequest request);
    void Logout();
    void Charge(AnalyticsChargeRequest request);
}

/// <summary>A runtime that lives on the game's frames.</summary>
public interface IAnalyticsPumpedRuntime
{
    void Update();
    void SetApplicationVisible(bool isVisible);
}

public interface IAnalyticsRuntimeFactory
{
    IAnalyticsRuntime Create(AnalyticsRuntimeInitializeRequest request);
}
