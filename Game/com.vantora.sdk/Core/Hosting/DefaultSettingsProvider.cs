namespace Vantora.Core;

public sealed class DefaultSettingsProvider : ISettingsProvider
{
    public SdkRuntimeMode RuntimeMode => SdkRuntimeMode.Production;
    public string Endpoint => "";
    public float WebViewZoom => 1;
}

/// <summary>Sandbox exactly when an endpoint override is given.</summary>
public sealed class EndpointSettingsProvider(string? endpointOverride) : ISettingsProvider
{
    private readonly string _endpointOverride = endpointOverride ?? "";

    public SdkRuntimeMode RuntimeMode => Endpoint.Length > 0 ? SdkRuntimeMode.Sandbox : SdkRuntimeMode.Production;
    public string Endpoint => _endpointOverride.Trim();
    public float WebViewZoom => 1;
}
