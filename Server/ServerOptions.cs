namespace CopperKettle.Backend;

/// How a server is started.
public sealed record ServerOptions
{
    public required string DataFolder { get; init; }

    /// The readable tables, texts and pictures.
    public required string ContentFolder { get; init; }

    /// Names the configuration bundle that this server offers.
    public string ApplicationVersion { get; init; } = typeof(ServerOptions).Assembly.GetName().Version?.ToString(3) ?? "1.0.0";

    /// None: the port kept in the settings. 0: any free one, for tests.
    public int? Port { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Faults Faults { get; init; } = new();
}
