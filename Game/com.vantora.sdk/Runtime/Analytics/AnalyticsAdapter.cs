namespace Vantora.Analytics;

using Hollix;
using Vantora.Core;

/// <summary>The SDK manager's one way to telemetry.</summary>
public sealed class AnalyticsAdapter(Action<string> logInfo, Action<string> logWarn, INetworkRequestBridge networkRequestBridge) : IDisposable
{
    readonly AnalyticsLifecycleCoordinator _coordinator =
        new(new HollixAnalyticsRuntimeFactory(networkRequestBridge), logInfo, logWarn);

    public void Initialize(string? appKey, string? apiUrlOverride)
    {
        var isDevelopmentBuild = !App.IsEditor && App.IsDevelopment;
        _coordinator.Initialize(appKey, apiUrlOverride, App.IsEditor, isDevelopmentBuild, App.IsEditor || isDevelopmentBuild);
    }

    /// <summary>A login may have a new runtime after the last logout took the old one away.</summary>
    public void ClearClientInstantiationDeferral() => _coordinator.ClearRuntimeInstantiationDeferral();

    public void EnsureClientForAuthenticatedSdkSession() => _coordinator.EnsureRuntimeForAuthenticatedSession();

    public bool IsReadyForTransactionReporting() => _coordinator.IsReadyForTransactionReporting();

    public void MaybeLogin(string? preferredGameAccountId, string? fallbackGameAccountId, string? userId, bool warnWhenSkipped) =>
        _coordinator.MaybeLogin(preferredGameAccountId, fallbackGameAccountId, userId, warnWhenSkipped);

    public void ReportCharge(string? orderId, string? currencyCode, int amount, string? productId) =>
        _coordinator.ReportCharge(orderId, currencyCode, amount, productId);

    public void Update() => _coordinator.Update();

    public void SetApplicationVisible(bool isVisible) => _coordinator.SetApplicationVisible(isVisible);

    public void TearDownSessionAfterLogout() => _coordinator.TearDownSessionAfterLogout();

    public bool TryReadSystemInfoSnapshotForAutomation(out AnalyticsSystemInfoSnapshot snapshot) =>
        HollixAnalyticsRuntimeFactory.TryReadSystemInfoSnapshotForDiagnostics(out snapshot);

    public void Dispose() => _coordinator.Dispose();
}
