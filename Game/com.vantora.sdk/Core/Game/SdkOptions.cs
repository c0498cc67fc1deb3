namespace Vantora;

using Vantora.Core;

/// <summary>What the game brings to the SDK's start.</summary>
public struct SdkOptions
{
    /// <summary>The platform's id of the game; 0 and below: the one set on the manager before.</summary>
    public int GameId { get; set; }

    /// <summary>The key of the platform's telemetry; blank switches it off.</summary>
    public string? AppKey { get; set; }

    /// <summary>Replaces the platform's own address.</summary>
    public string? Endpoint { get; set; }

    /// <summary>Where the search for the platform begins; left out: the addresses that the SDK knows.</summary>
    public EndpointSettings? EndpointSettings { get; set; }

    /// <summary>Replaces the telemetry collector's address.</summary>
    public string? OrvelEndpoint { get; set; }
    public HollixHostLogicOptions? HostLogicOptions { get; set; }
    public Language? Language { get; set; }
    public SdkFloatingActionButtonStyle? FloatingActionButtonStyle { get; set; }
}

/// <summary>Icon of the floating account button.</summary>
public enum SdkFloatingActionButtonStyle
{
    DarkPrimary = 0,
    DarkSecondary = 1,
    LightPrimary = 2,
    LightSecondary = 3,
}
