namespace Vantora;

using Vantora.Core;

/// What the game brings to the SDK's start.
public struct SdkOptions
{
    /// The platform's id of the game; 0 and below: the one set on the manager before.
    public int GameId { get; set; }

    /// The key of the platform's telemetry; blank switches it off.
    public string? AppKey { get; set; }

    /// Replaces the platform's own address.
    public string? Endpoint { get; set; }

    /// Where the search for the platform begins; left out: the addresses that the SDK knows.
    public EndpointSettings? EndpointSettings { get; set; }

    /// Replaces the telemetry collector's address.
    public string? OrvelEndpoint { get; set; }
    public HollixHostLogicOptions? HostLogicOptions { get; set; }
    public Language? Language { get; set; }
    public SdkFloatingActionButtonStyle? FloatingActionButtonStyle { get; set; }
}

/// Icon of the floating account button.
public enum SdkFloatingActionButtonStyle
{
    DarkPrimary = 0,
    DarkSecondary = 1,
    LightPrimary = 2,
    LightSecondary = 3,
}
