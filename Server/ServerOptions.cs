namespace CopperKettle.Backend;

/// <summary>How a server is started.</summary>
public sealed record ServerOptions
{
    public required string DataFolder { get; init; }

    /// <summary>The readable tables, texts and pictures.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Names the configuration bundle that this server offers.</summary>
    public string ApplicationVersion { get; init; } = typeof(ServerOptions).Assembly.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>None: the port kept in the settings. 0: any free one, for tests.</summary>
    public int? Port { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Faults Faults { get; init; } = new();
}
